import type { Design } from '@meridane/core/design/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AvatarProgressCircle } from '../../../components/avatars/AvatarProgressCircle';
import { EMPTY_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MemorizeIcon, SprintIcon } from '../../../components/icons/icons';
import { useWindowWidth } from '../../../components/layout/useWindowWidth';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToMemorize, goToObjective } from '../../../navigation/practiceActions';
import { RoundActionButton } from './RoundActionButton';

interface BandProps {
  readonly url?: string;
  /** How far down its middle reaches. */
  readonly depth: number;
}

/** The lower edge of a disc that is wider than the window, with the organisation's picture on it. */
function Band({ url, depth }: BandProps) {
  const size = 1.8 * useWindowWidth();
  // Height to width. The picture itself tells it, so that its downloaded copy does without network.
  const [ratio, setRatio] = useState<number>();
  const disc = { top: depth - size, width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.band, disc]}>
      <CachedImage
        url={url}
        resizeMode="contain"
        onLoad={({ width, height }) => setRatio(height / width || undefined)}
        style={{ width: size, height: size * (ratio ?? 1), opacity: ratio ? 1 : 0 }}
      />
    </View>
  );
}

interface HomeContentHeaderProps {
  readonly design: Design;
  readonly isTablette?: boolean;
}

/** The learner between the two ways to practise, on phones and tablets. */
export function HomeContentHeader({ design, isTablette = false }: HomeContentHeaderProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText, backgroundImageUrl } = design;
  const look = { iconColor: mainColor, textColor: mainColor, btnStyle: styles.button };
  return (
    <View style={styles.header}>
      <Band key={backgroundImageUrl} url={backgroundImageUrl} depth={isTablette ? 190 : 130} />
      <View style={[styles.row, { paddingTop: isTablette ? 110 : 40 }]}>
        <RoundActionButton
          {...look}
          Icon={SprintIcon}
          text={t('global-user:home.pomodoro')}
          onPress={() => dispatch(goToObjective())}
        />
        <AvatarProgressCircle
          size={130}
          circleSize={3}
          isAvatarImage
          withAvatarsModal
          pointsBackgroundColor={mainColor}
          pointsTextColor={mainColorText}
        />
        <RoundActionButton
          {...look}
          Icon={MemorizeIcon}
          text={t('global-user:challenge.memorize')}
          onPress={() => dispatch(goToMemorize())}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { overflow: 'hidden' },
  band: {
    position: 'absolute',
    alignSelf: 'center',
    justifyContent: 'flex-end',
    overflow: 'hidden',
    backgroundColor: EMPTY_COLOR,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 16,
    paddingBottom: 8,
  },
  button: { marginBottom: 16 },
});
