import { getWindowDimensions, smallScreen } from '@meridane/core/context/layout';
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import * as Animatable from '../animation/animatable';
import { getAvatarSvg } from '../avatars/AvatarImage';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { useAppSelector } from '../state/hooks';
import { Text } from '../text/Text';

interface ScoreAreaProps {
  readonly points: number;
  readonly pointsWon: number;
  /** The tag with the points won comes out. */
  readonly showProgression: boolean;
  /** Drawn before the points, for a learner whose photo fills the ring. */
  readonly avatar?: AvatarRecord | null;
}

/** Milliseconds from the pill's coming to the tag's going. */
const TAG_LIFE = 7500;

const USUAL = { pill: 30, text: 14, avatar: { width: 26, height: 36 }, tag: 20, lift: 25 };
const SMALL = { pill: 25, text: 12, avatar: { width: 22, height: 22 }, tag: 15, lift: 20 };

/** The learner's points, and for a while a tag with those just won. */
export function ScoreArea({ points, pointsWon, showProgression, avatar }: ScoreAreaProps) {
  const t = useTranslation();
  const { mainColor, mainColorText, secondaryColor } = useDesign();
  const sizes = useAppSelector((state) => smallScreen(getWindowDimensions(state))) ? SMALL : USUAL;
  const [animationHasRun, setAnimationHasRun] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setAnimationHasRun(true), TAG_LIFE);
    return () => clearTimeout(timer);
  }, []);

  const say = (count: number) => `${count} ${t('global-user:pointShort', { count })}`;
  return (
    <View style={styles.area}>
      <View style={[styles.pill, { height: sizes.pill }]}>
        {getAvatarSvg(avatar, sizes.avatar)}
        <Text style={[styles.bold, { fontSize: sizes.text, color: mainColor }]}>{say(points)}</Text>
      </View>
      <View style={[styles.beside, { bottom: sizes.lift }]}>
        <Animatable.View
          mounted={showProgression && !animationHasRun}
          duration={500}
          style={[styles.tag, { height: sizes.tag, backgroundColor: secondaryColor }]}
        >
          <Text style={[styles.bold, { fontSize: sizes.text - 2, color: mainColorText }]}>
            +{say(pointsWon)}
          </Text>
        </Animatable.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // As wide as pill and tag together, and never wider than its half of the page: the other half has a text there.
  area: { width: '100%', maxWidth: 190, alignItems: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: 15,
    backgroundColor: '#EDEDED',
  },
  bold: { fontWeight: 'bold' },
  beside: { position: 'absolute', right: 0, pointerEvents: 'none' },
  tag: { paddingHorizontal: 6, borderRadius: 10, borderBottomLeftRadius: 0, justifyContent: 'center' },
});
