/*
 * Shows one badge in a modal that slides in: kind, name and description above, the picture and a
 * close button below. The outer component opens the modal and measures the window, and Panel draws
 * the content once there is a width. That width, capped at 550, settles the look: at the cap the
 * panel is a floating card with round corners, below it the panel fills the window and keeps clear
 * of the safe area.
 */
import { brighten } from '@meridane/core/design/mixing';
import type { Design } from '@meridane/core/design/records';
import type { BadgeRuleRecord } from '@meridane/core/users/badgeRecords';
import { isCertificationBadge } from '@meridane/core/users/badgeRules';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BadgeImage } from '../../../components/badges/BadgeImage';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { PLAIN_BUTTON_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { useWindowWidth } from '../../../components/layout/useWindowWidth';
import { PlatformModal } from '../../../components/modals/PlatformModal';
import { Text } from '../../../components/text/Text';

export interface ShownBadge {
  readonly badge: BadgeRuleRecord;
  /** The learner has earned it. */
  readonly isActive: boolean;
  /**
   * Just the two colours are asked for, so a caller needn't have a whole design.
   */
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

interface BadgeDetailModalProps extends ShownBadge {
  readonly onClose: () => void;
}

/**
 * Used for the cap on the width, the test for the large look and the frame's maxWidth. The three
 * must agree, so change it only here.
 */
const WIDEST = 550;

export function BadgeDetailModal(props: BadgeDetailModalProps) {
  // While this is 0 the modal is open but empty: Panel needs a real width to choose its look and
  // to round the arc.
  const width = useWindowWidth();
  return (
    <PlatformModal
      transparent
      animationType="slide"
      aria-label={props.badge.name ?? ''}
      onRequestClose={props.onClose}
    >
      <View style={styles.window}>{width > 0 && <Panel {...props} width={Math.min(WIDEST, width)} />}</View>
    </PlatformModal>
  );
}

/**
 * Rendered inside PlatformModal, so its hooks read the context that holds there.
 */
function Panel({
  badge,
  isActive,
  design,
  onClose,
  width,
}: BadgeDetailModalProps & { readonly width: number }) {
  const t = useTranslation();
  // Used in the small look only: the top inset pads the gradient, and the bottom one is added to
  // the 20 below the button. A bottom inset of 34 makes 54; the floating card keeps 20.
  const insets = useSafeAreaInsets();
  // Equality is enough because the caller passes the smaller of 550 and the window's width: a
  // window of 800 gives 550 and the large look, one of 390 gives 390 and the small one.
  const isLarge = width === WIDEST;
  // Also places the arc, which starts at size / 2 - 5: 105 for 220 and 90 for 190, just above the
  // middle of the badge.
  const size = isLarge ? 220 : 190;
  const ink = { color: design.mainColorText };
  return (
    <View style={[styles.frame, isLarge && styles.floating]}>
      <LinearGradient
        colors={[design.mainColor, brighten(design.mainColor, 1)]}
        style={[styles.panel, isLarge ? styles.rounded : { paddingTop: insets.top }]}
      >
        <ReadingScroller bounces={false} style={styles.half} contentContainerStyle={styles.texts}>
          <Text style={[styles.kind, ink]}>
            {t(isCertificationBadge(badge) ? 'global-user:progress.certificate' : 'global-user:badge')}
          </Text>
          <Text accessibilityRole="header" style={[styles.name, ink]}>
            {badge.name}
          </Text>
          <Text style={[styles.description, ink]}>{badge.description}</Text>
        </ReadingScroller>
        <View style={[styles.lower, { paddingBottom: 20 + (isLarge ? 0 : insets.bottom) }]}>
          <View
            style={[
              styles.arc,
              { top: size / 2 - 5, borderTopLeftRadius: width, borderTopRightRadius: width },
            ]}
          />
          <BadgeImage badge={badge} isActive={isActive} design={design} size={size} />
          <ActionButton
            text={t('global-user:close')}
            textColor="black"
            bgColor={PLAIN_BUTTON_COLOR}
            onPress={onClose}
            textStyle={styles.closeText}
            btnStyle={styles.close}
          />
        </View>
      </LinearGradient>
    </View>
  );
}

/**
 * The arc reaches 100 beyond both sides, and the panel's overflow cuts it off, so only a shallow
 * curve shows. lower holds at least half the height; a long description scrolls in the part above
 * it, and the close button stays in view. floating limits the frame to 600 high, and window
 * centres it.
 */
const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: { flex: 1, width: '100%', maxWidth: WIDEST },
  floating: { maxHeight: 600, borderRadius: 12, backgroundColor: 'white', ...ELEVATION_STYLES.lvl6 },
  panel: { flex: 1, overflow: 'hidden' },
  rounded: { borderRadius: 12 },
  half: { flex: 1 },
  texts: { flexGrow: 1, justifyContent: 'center', gap: 14, padding: 24 },
  kind: { fontSize: 20, textAlign: 'center' },
  name: { fontSize: 22, fontWeight: 'bold', textAlign: 'center' },
  description: { fontSize: 18, lineHeight: 24, textAlign: 'center' },
  lower: { minHeight: '50%', alignItems: 'center', justifyContent: 'space-between', gap: 14 },
  arc: {
    position: 'absolute',
    left: -100,
    right: -100,
    bottom: 0,
    backgroundColor: 'rgba(255,255,255, 0.5)',
  },
  close: { height: 50, minWidth: 200, borderRadius: 25 },
  closeText: { fontSize: 18 },
});
