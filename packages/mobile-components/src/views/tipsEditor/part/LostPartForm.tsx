import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { VideoIcon } from '../../../components/icons/icons';
import { DARK } from '../chrome/colors';
import { EditorFoot } from '../chrome/EditorFoot';

interface LostPartFormProps {
  /** Its place in the film, from 1. */
  readonly number: number;
  readonly onFilmAnew: () => void;
  readonly onDelete: () => void;
}

/** For a part whose recording is gone. */
export function LostPartForm({ number, onFilmAnew, onDelete }: LostPartFormProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.page}>
      <EditorFoot
        helpText={t('global-user:tipsEdit.assets.lost', { number })}
        helpWidth={420}
        deleteText={t('global-user:tipsEdit.assets.deleteSequence')}
        deleteWarning={t('global-user:tipsEdit.assets.deleteWarning')}
        onDelete={onDelete}
      >
        <ActionButton
          text={t('global-user:tipsEdit.assets.filmAnew')}
          Icon={VideoIcon}
          bgColor={mainColor}
          textColor={mainColorText}
          onPress={onFilmAnew}
        />
      </EditorFoot>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 24, backgroundColor: DARK },
});
