import type { Design } from '@meridane/core/design/records';
import type { LayoutModel } from '@meridane/core/tips/records';
import { isMotionReduced } from '@meridane/platform/motion';
import { memo, useEffect } from 'react';
import { Animated, ScrollView, StyleSheet } from 'react-native';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useAnimationValue } from '../../../components/animation/instanceValues';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Unreachable } from '../../../components/layout/Unreachable';
import { useIsSettled } from '../../../components/state/useIsSettled';
import { OVERLAY_MODELS_ICONS } from '../../../components/video/overlays/modelIcons';

/** Far enough to take its shadow along. */
const AWAY = 170;

interface LayoutModelChooserItemProps {
  readonly model: LayoutModel;
  readonly isActive: boolean;
  readonly design: Design;
  readonly onPress: (model: LayoutModel) => void;
}

function LayoutModelChooserItem({ model, isActive, design, onPress }: LayoutModelChooserItemProps) {
  const t = useTranslation();
  const Icon = OVERLAY_MODELS_ICONS[model];
  return (
    <OpacityTouchable
      accessibilityRole="radio"
      aria-checked={isActive}
      accessibilityLabel={t(`global-user:tipsEdit.layouts.${model}`)}
      onPress={() => onPress(model)}
      style={[styles.item, isActive && styles.active]}
    >
      <Icon fill={design.mainColor} fillSecondary={design.secondaryColor} style={styles.picture} />
    </OpacityTouchable>
  );
}

interface LayoutModelChooserProps {
  readonly show: boolean;
  readonly models: readonly LayoutModel[];
  readonly activeModel: LayoutModel | null;
  readonly design: Design;
  readonly onItemPress: (model: LayoutModel) => void;
}

/** Springs in over the right edge of the video. */
export const LayoutModelChooser = memo(function LayoutModelChooser(props: LayoutModelChooserProps) {
  const { show, models, activeModel, design, onItemPress } = props;
  const isSettled = useIsSettled();
  const toValue = show ? 0 : AWAY;
  const translateX = useAnimationValue(toValue);
  useEffect(() => {
    if (isMotionReduced()) return translateX.setValue(toValue);
    Animated.spring(translateX, {
      toValue,
      overshootClamping: true,
      useNativeDriver: hasNativeDriver,
    }).start();
  }, [toValue, translateX]);
  if (models.length === 0) return null;
  return (
    <Animated.View style={[styles.panel, ELEVATION_STYLES.lvl3, { transform: [{ translateX }] }]}>
      <Unreachable when={!show}>
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        >
          {isSettled &&
            models.map((model) => (
              <LayoutModelChooserItem
                key={model}
                {...{ model, design }}
                isActive={model === activeModel}
                onPress={onItemPress}
              />
            ))}
        </ScrollView>
      </Unreachable>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 160, backgroundColor: '#E6E6E6' },
  list: { alignItems: 'center', gap: 6, padding: 6 },
  item: {
    width: 145,
    height: 123.25,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  active: { borderWidth: 2, borderColor: 'grey' },
  picture: { width: 148, height: 125.8 },
});
