import { StyleSheet, View } from 'react-native';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goBack } from '../../../navigation/actions';
import { goToOwnTips } from '../../../navigation/tipsActions';
import type { TipEdition } from '../editedTip';

interface PreparationViewProps extends Pick<TipEdition, 'sourcePage'> {
  readonly progress: number;
}

/** Stands in for the editor while a tip's clips are fetched and framed. */
export function PreparationView({ progress, sourcePage }: PreparationViewProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const text = t('global-user:tipsEdit.loadTips');
  return (
    <View style={styles.view}>
      <CloseButton
        design={{ mainColor: TEXT_COLOR }}
        onPress={() => dispatch(sourcePage === 'flux' ? goBack() : goToOwnTips())}
        style={styles.cross}
      />
      <Text style={styles.text}>{text}</Text>
      <ThinProgressBar label={text} progress={progress} barColor={mainColor} containerStyle={styles.bar} />
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, backgroundColor: 'white' },
  cross: { position: 'absolute', top: 16, left: 16 },
  text: { fontSize: 15, fontWeight: '700', color: TEXT_COLOR },
  bar: { width: 200 },
});
