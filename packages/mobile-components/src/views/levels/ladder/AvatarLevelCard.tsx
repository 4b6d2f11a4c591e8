/*
 * Draws one level of the ladder: ring, points, name and description. Two comparisons shape it:
 * whether this is the learner's own level, which picks the accent and the number shown, and
 * whether the points fall short of the threshold, which covers the card with a coloured sheet.
 * AvatarsModal supplies the neighbouring level and the width, and its onClose plays the closing
 * animation.
 */
import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { getAvatarProgress } from '@meridane/core/users/avatars';
import { StyleSheet, View } from 'react-native';
import { LevelInRing } from '../../../components/avatars/LevelInRing';
import { PointsBadge } from '../../../components/avatars/PointsBadge';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { Unreachable } from '../../../components/layout/Unreachable';
import { Text } from '../../../components/text/Text';

/** As things stood when the ladder was opened. */
export interface Learner {
  /**
   * Undefined when the learner has no level yet; then no card counts as their own.
   */
  readonly userAvatar: AvatarRecord | undefined;
  readonly profile: { readonly points?: number };
}

interface AvatarLevelCardProps extends Learner {
  readonly avatar: AvatarRecord;
  /**
   * Undefined on the highest level. It is handed to getAvatarProgress together with the points and
   * this level.
   */
  readonly nextAvatar: AvatarRecord | undefined;
  readonly width: number;
  readonly isLarge: boolean;
  /**
   * Used on large screens, where the card has a close button. On small ones the overlay and the
   * back action of the modal remain.
   */
  readonly onClose: () => void;
}

export function AvatarLevelCard({
  avatar,
  nextAvatar,
  userAvatar,
  profile,
  width,
  isLarge,
  onClose,
}: AvatarLevelCardProps) {
  const design = useDesign();
  const points = profile.points ?? 0;
  // With no userAvatar the right side is undefined, which matches no real id. The own level shows
  // the learner's actual points in its badge, and other levels show their threshold.
  const isOwn = avatar._id === userAvatar?._id;
  // Reaching the threshold exactly unlocks the level: with a threshold of 200, 199 points lock it
  // and 200 do not.
  const isLocked = points < avatar.points;
  const accent = isOwn ? design.mainColor : design.secondaryColor;
  // A locked card still renders its content under the sheet, so it is also hidden from screen
  // readers and wrapped in Unreachable. The sheet follows the content and so lies above it,
  // showing the points required. The close button comes last to stay above the sheet, and switches
  // to the text colour because the main colour would vanish against it.
  return (
    <View testID="levels.card" style={[styles.place, { width }, !isLarge && styles.apart]}>
      <View style={styles.panel}>
        <Unreachable when={isLocked}>
          <View aria-hidden={isLocked} style={[styles.content, isLarge && styles.largeContent]}>
            <LevelInRing
              avatar={avatar}
              size={154}
              thickness={3}
              progress={getAvatarProgress(points, avatar, nextAvatar)}
              color={accent}
            />
            <PointsBadge
              points={isOwn ? points : avatar.points}
              design={design}
              backgroundColor={accent}
              textColor={design.mainColorText}
            />
            <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
              {avatar.name}
            </Text>
            <ReadingScroller bounces={false} style={styles.rest}>
              <Text style={styles.description}>{avatar.description}</Text>
            </ReadingScroller>
          </View>
        </Unreachable>
        {isLocked && (
          <View style={[styles.lock, { backgroundColor: design.mainColor }]}>
            <PointsBadge
              points={avatar.points}
              design={design}
              backgroundColor="white"
              style={styles.pill}
              textStyle={styles.threshold}
            />
          </View>
        )}
        {isLarge && (
          <CloseButton
            design={{ mainColor: isLocked ? design.mainColorText : design.mainColor }}
            onPress={onClose}
            style={styles.close}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The sheet fills the panel, and overflow hidden clips it to the round corners. On small screens a
 * padding of 7 on each side leaves a gap of 14 between neighbouring cards. The description takes
 * the height left over and scrolls within it, so a long one cannot push the ring or the name out.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignSelf: 'center' },
  apart: { paddingHorizontal: 7 },
  panel: { flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: 'white' },
  content: { flex: 1, alignItems: 'center', gap: 14, padding: 20, paddingTop: 36 },
  largeContent: { paddingTop: 64 },
  name: { fontSize: 22, fontWeight: 'bold', color: TEXT_COLOR },
  rest: { flex: 1, alignSelf: 'stretch' },
  description: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: SECONDARY_TEXT_COLOR },
  close: { position: 'absolute', top: 20, right: 20 },
  lock: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', opacity: 0.98 },
  pill: { paddingHorizontal: 24, paddingVertical: 10, borderRadius: 24 },
  threshold: { fontSize: 20 },
});
