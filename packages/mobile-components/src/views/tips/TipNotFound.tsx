/*
 * Says that there is no such tip and offers a button that dispatches goBack. It borrows the area
 * and text styles of TipLoading, which it follows when a request has brought nothing, and adds
 * only its own width and button style.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useTranslation } from '../../components/i18n/useTranslation';
import { Announcement } from '../../components/notices/Announcement';
import { useAppDispatch } from '../../components/state/hooks';
import { goBack } from '../../navigation/actions';
import { standIn } from './TipLoading';

/** Stands in for a tip that neither the device nor the server has. */
export function TipNotFound({ style }: { readonly style?: StyleProp<ViewStyle> }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  return (
    <View style={[standIn.area, style]}>
      <Announcement text={t('global-user:tips.noTipFound')} style={[standIn.text, styles.text]} />
      <ActionButton
        text={t('global-user:close')}
        bgColor="#868686"
        textColor="white"
        onPress={() => dispatch(goBack())}
        btnStyle={styles.close}
      />
    </View>
  );
}

/**
 * Applied after the shared text style, so the width limit holds here and leaves TipLoading as it
 * is.
 */
const styles = StyleSheet.create({
  text: { maxWidth: 200 },
  close: { minWidth: 150, ...ELEVATION_STYLES.lvl2 },
});
