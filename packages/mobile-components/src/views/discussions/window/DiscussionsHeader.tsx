import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { LAYERS } from '../../../components/design/layers';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { BackIcon } from '../../../components/icons/BackIcon';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { closeDiscussions } from '../closeDiscussions';
import { leaveReplyMode } from './replyMode';

const SLOT = 50;

interface DiscButtonProps {
  readonly label: string;
  readonly color: string;
  readonly onPress: () => void;
  readonly children: ReactNode;
}

const DiscButton = ({ label, color, onPress, children }: DiscButtonProps) => (
  <OpacityTouchable accessibilityLabel={label} onPress={onPress} style={styles.slot}>
    <View style={[styles.disc, { backgroundColor: color }]}>{children}</View>
  </OpacityTouchable>
);

interface DiscussionsHeaderProps {
  readonly headerTitle?: string;
  /** A discussion is being replied to. */
  readonly isActive?: boolean;
  /** What else ends with the window. */
  readonly onClose?: () => void;
}

export function DiscussionsHeader({ headerTitle, isActive, onClose }: DiscussionsHeaderProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const close = () => {
    dispatch(closeDiscussions());
    onClose?.();
  };
  return (
    <View style={[styles.bar, { backgroundColor: mainColor, paddingRight: isActive ? 2 * SLOT : SLOT }]}>
      <DiscButton label={t('global-user:close')} color={mainColorText} onPress={close}>
        <CloseIcon fill={mainColor} style={styles.cross} />
      </DiscButton>
      {isActive && (
        <DiscButton
          label={t('global-user:lesson.chapter.quizz.explanationBack')}
          color={mainColorText}
          onPress={() => dispatch(leaveReplyMode())}
        >
          <BackIcon fill={mainColor} style={styles.arrow} />
        </DiscButton>
      )}
      {!!headerTitle && (
        <Text accessibilityRole="header" numberOfLines={2} style={[styles.title, { color: mainColorText }]}>
          {headerTitle}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    zIndex: LAYERS.header,
    ...ELEVATION_STYLES.lvl5,
  },
  slot: { width: SLOT, height: 60, alignItems: 'center', justifyContent: 'center' },
  disc: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 10, height: 10 },
  arrow: { width: 14, height: 14 },
  title: { flex: 1, fontSize: 15, fontWeight: 'bold', textAlign: 'center' },
});
