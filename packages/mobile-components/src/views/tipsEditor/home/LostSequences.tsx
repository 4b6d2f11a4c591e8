import type { TipRecord, TipTimelinePart } from '@meridane/core/tips/records';
import { getLostParts } from '@meridane/core/tips/uploads';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { AMBER } from '../chrome/colors';

interface LostSequencesProps {
  readonly tip: TipRecord;
  readonly onPress: (part: TipTimelinePart) => void;
}

/** What keeps the tip from being published: the parts whose film is gone. Each opens where it can be deleted or filmed anew. */
export function LostSequences({ tip, onPress }: LostSequencesProps) {
  const t = useTranslation();
  const lost = useAppSelector(({ memberTips }) => getLostParts(memberTips.uploads, tip));
  return [...lost].map(([number, part]) => (
    <OpacityTouchable key={part.cid} onPress={() => onPress(part)} style={styles.line}>
      <Text style={styles.text}>{t('global-user:tipsEdit.assets.lost', { number })}</Text>
    </OpacityTouchable>
  ));
}

const styles = StyleSheet.create({
  line: {
    minHeight: 44,
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: 16,
    paddingHorizontal: 20,
    borderWidth: 1,
    borderRadius: 22,
    borderColor: AMBER,
  },
  text: { fontSize: 15, color: AMBER, textAlign: 'center' },
});
