import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { VideoIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToEditTipsAddTimeline } from '../../../navigation/tipsActions';
import { DARK } from '../chrome/colors';

/** After its last sequence was deleted, a film goes on with a new one. */
export function EmptyFilm({ tipsCid }: { readonly tipsCid: string }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.page}>
      <ActionButton
        text={t('global-user:tipsEdit.videoActionBar.video')}
        Icon={VideoIcon}
        bgColor={mainColor}
        textColor={mainColorText}
        onPress={() => dispatch(goToEditTipsAddTimeline({ tipsCid }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: DARK },
});
