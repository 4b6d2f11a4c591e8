/*
 * Draws one lesson as a pressable card and starts that lesson on a press. The lesson's picture
 * fills the face, and the title stands at its foot: on a half-transparent band for most lessons,
 * or on the white mat of a drawn boxing ring for a battle. The card sets its own width but no
 * height, so the row that holds it has to stretch it.
 */
import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { isBattle } from '@meridane/core/lessons/traits';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { colors } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToStartLesson } from '../../../navigation/actions';

interface FeaturedLessonTileProps {
  readonly lesson: JoinedLesson;
  readonly design: Pick<Design, 'mainColor' | 'secondaryColor'>;
  /**
   * Serves the card and the ring alike, so that the drawing reaches from edge to edge.
   */
  readonly width: number;
}

/** A boxing ring seen from the front; its mat takes the title. */
const RingBackgroundImage = ({ width }: { readonly width: number }) => (
  <Svg
    width={width}
    height={width / 1.6 + 10}
    viewBox="0 0 160 110"
    preserveAspectRatio="none"
    style={styles.ring}
  >
    <Path
      d="M12 40Q80 46 148 40M12 50Q80 56 148 50M12 60Q80 66 148 60"
      fill="none"
      stroke="white"
      strokeWidth={2}
    />
    <Rect x={8} y={32} width={8} height={42} rx={3} fill={colors.danger} />
    <Rect x={144} y={32} width={8} height={42} rx={3} fill={colors.primary.background} />
    <Path d="M6 70h148l6 6v34H0V76z" fill="white" />
  </Svg>
);

/**
 * Thanks to memo, a card is drawn again only when its lesson, design or width is another value
 * than before. The comparison is shallow: an owner that built a new design object at each render
 * would undo it.
 */
export const FeaturedLessonTile = memo(function FeaturedLessonTile({
  lesson,
  design,
  width,
}: FeaturedLessonTileProps) {
  const dispatch = useAppDispatch();
  // An achieved lesson tints its band with the second colour of the design; any other gets black.
  // The colour lies at half opacity over the picture, so the white title stays apart from it.
  const band = lesson.lessonAchieved ? design.secondaryColor : 'black';
  return (
    <OpacityTouchable
      onPress={() => dispatch(goToStartLesson(lesson))}
      style={[styles.tile, { width, backgroundColor: design.mainColor }]}
    >
      <View style={styles.face}>
        <LessonPicture lesson={lesson} style={StyleSheet.absoluteFill} />
        {isBattle(lesson) ? (
          <>
            <RingBackgroundImage width={width} />
            <View style={styles.mat}>
              <Text numberOfLines={2} style={styles.battleTitle}>
                {lesson.title}
              </Text>
            </View>
          </>
        ) : (
          <View style={styles.band}>
            <View style={[styles.shade, { backgroundColor: band }]} />
            <Text numberOfLines={3} style={styles.title}>
              {lesson.title}
            </Text>
          </View>
        )}
      </View>
    </OpacityTouchable>
  );
});

/**
 * Shared by the card and its clipped face: with different values the corners of the two would not
 * meet.
 */
const RADIUS = 12;

/**
 * The shade is a view of its own because opacity on the band would fade the title as well. The
 * heights hold the longest titles: three lines of 17 make 51 of the band's 65, and two lines of 15
 * make 30 of the mat's 40. The ring's mat begins at 70 of 110 units, so at a width of 160, where
 * the drawing is 110 high, it is exactly 40 high too.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: RADIUS, ...ELEVATION_STYLES.lvl2 },
  // Apart from the tile: what clips its content has no shadow on iOS.
  face: { flex: 1, justifyContent: 'flex-end', borderRadius: RADIUS, overflow: 'hidden' },
  band: { height: 65, paddingHorizontal: 8, justifyContent: 'center' },
  shade: { ...StyleSheet.absoluteFill, opacity: 0.5 },
  title: { fontSize: 14, lineHeight: 17, fontWeight: 'bold', textAlign: 'center', color: 'white' },
  ring: { position: 'absolute', bottom: 0 },
  mat: { height: 40, paddingHorizontal: 8, justifyContent: 'center' },
  battleTitle: { fontSize: 12, lineHeight: 15, textAlign: 'center', color: 'black' },
});
