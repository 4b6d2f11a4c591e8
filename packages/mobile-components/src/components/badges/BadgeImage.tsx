/*
 * Fills a square of the given size with the picture of a badge. The outer component sets the
 * square and marks it as hidden from screen readers; the inner one tries its sources in a fixed
 * order: an image address, SVG markup, the certificate icon, then the drawing listed under the
 * rule's type. The first that yields something wins, and where none does the square stays empty
 * but keeps its size.
 */
import type { Design } from '@meridane/core/design/records';
import type { BadgeRuleRecord } from '@meridane/core/users/badgeRecords';
import {
  getBadgeImageFromCondition,
  getBadgeSvgFromCondition,
  isCertificationBadge,
} from '@meridane/core/users/badgeRules';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LAYERS } from '../design/layers';
import { SvgFromXml } from '../icons/SvgFromXml';
import { CachedImage } from '../pictures/CachedImage';
import { badges } from './builtInBadges';
import { CertificateIcon } from './CertificateIcon';

interface BadgePictureProps {
  readonly badge: BadgeRuleRecord;
  /** The learner has earned it. */
  readonly isActive: boolean;
  readonly design?: Pick<Design, 'mainColor'>;
}

interface BadgeImageProps extends BadgePictureProps {
  readonly size: number;
  readonly style?: StyleProp<ViewStyle>;
}

/** The picture of a badge: the organisation's own, else the app's for that type of rule. */
export const BadgeImage = ({ size, style, ...picture }: BadgeImageProps) => (
  <View aria-hidden style={[styles.square, { width: size, height: size, maxHeight: size }, style]}>
    <BadgePicture {...picture} />
  </View>
);

function BadgePicture({ badge, isActive, design }: BadgePictureProps) {
  const url = getBadgeImageFromCondition(badge, isActive);
  if (url) return <CachedImage url={url} resizeMode="contain" style={styles.all} />;
  const xml = getBadgeSvgFromCondition(badge, isActive);
  if (xml) return <SvgFromXml xml={xml} style={styles.all} />;
  if (isCertificationBadge(badge))
    return <CertificateIcon fill={design?.mainColor ?? 'white'} style={styles.all} />;
  // The name begins with a capital because JSX takes a lower-case tag for a built-in element. A
  // type that isn't in the table gives undefined instead of an error, and then nothing is drawn.
  const BuiltIn = badges[badge.ruleType ?? '']?.[isActive ? 'active' : 'inactive'];
  return BuiltIn ? <BuiltIn /> : null;
}

const styles = StyleSheet.create({
  square: { zIndex: LAYERS.raised },
  all: { width: '100%', height: '100%' },
});
