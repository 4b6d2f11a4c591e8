import { formatDate } from '@meridane/core/i18n/dates';
import { getFilePathWithPrefix, getLocalFileUrlFromName } from '@meridane/core/offline/filePaths';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { discardChanges } from '@meridane/core/tips/clips/files';
import { getTipCoverImageUrl, getTipTitle } from '@meridane/core/tips/display';
import { isDraftTips } from '@meridane/core/tips/edits';
import { getUnpublished } from '@meridane/core/tips/publication';
import type { TipRecord } from '@meridane/core/tips/records';
import { getLostParts } from '@meridane/core/tips/uploads';
import Undo from 'lucide-react-native/icons/undo-2';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { TipsViewLineItem } from '../../../components/tips/TipsViewLineItem';
import { SECTION_COLORS } from '../chrome/colors';

const DiscardIcon = lineIcon(Undo, 2);

const NOTE_COLORS = {
  waiting: SECTION_COLORS.pending,
  refused: SECTION_COLORS.refused,
  edited: SECTION_COLORS.draft,
} as const;

/** The cover that only its author's device has. */
function ownCoverOf(tip: TipRecord): string | undefined {
  const own = getTipCoverImageUrl(tip, 'original', true) || getTipCoverImageUrl(tip, 'original');
  return own && !own.startsWith('http') ? getFilePathWithPrefix(getLocalFileUrlFromName(own)) : undefined;
}

/** A draft without a title is known by when it was begun. */
function titleOf(tip: TipRecord): string {
  const begun = tip.clientCreatedAt ?? tip.localUpdatedAt;
  return getTipTitle(tip) || (begun ? formatDate(begun, 'LLL') : '');
}

/** Puts the tip back to what the server has. */
function DiscardButton({ tip }: { readonly tip: TipRecord }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const ask = () => {
    const onClose = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      onClose();
      dispatch(discardChanges(tip));
    };
    const texts = {
      text: t('global-user:tipsEdit.list.discardWarning'),
      confirmBtnText: t('global-user:validate'),
    };
    dispatch(showPortal(PORTALS.DELETION_MODAL, { ...texts, position: 'bottom', onClose, onConfirm }));
  };
  return (
    <OpacityTouchable
      accessibilityLabel={`${t('global-user:tipsEdit.list.discard')}, ${titleOf(tip)}`}
      onPress={ask}
      style={styles.discard}
    >
      <DiscardIcon fill={SECTION_COLORS.draft} style={styles.icon} />
    </OpacityTouchable>
  );
}

interface OwnTipProps {
  readonly tip: TipRecord;
  readonly isSelecting: boolean;
  readonly isSelected: boolean;
  readonly onPress: (tip: TipRecord) => void;
  readonly onLongPress: (tip: TipRecord) => void;
}

/** A line of the author's list, with what colleagues don't have yet of the tip. */
export function OwnTip({ tip, isSelecting, isSelected, onPress, onLongPress }: OwnTipProps) {
  const t = useTranslation();
  const unpublished = useAppSelector((state) => getUnpublished(state, tip.cid));
  const lostParts = useAppSelector(({ memberTips }) => getLostParts(memberTips.uploads, tip));
  const [lost] = lostParts.keys();
  const text = lost
    ? t('global-user:tipsEdit.assets.lost', { number: lost })
    : unpublished && t(`global-user:tipsEdit.list.${unpublished}`);
  const color = lost || !unpublished ? NOTE_COLORS.refused : NOTE_COLORS[unpublished];
  return (
    <View style={styles.row}>
      <TipsViewLineItem
        tip={tip}
        title={titleOf(tip)}
        ownCover={ownCoverOf(tip)}
        note={text ? { text, color } : undefined}
        showMetrics={!isDraftTips(tip)}
        isInEditMode={isSelecting}
        isSelected={isSelected}
        onPress={onPress}
        onLongPress={onLongPress}
        style={styles.tip}
      />
      {unpublished && !isDraftTips(tip) && <DiscardButton tip={tip} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  tip: { flex: 1 },
  discard: { width: 44, height: 44, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
});
