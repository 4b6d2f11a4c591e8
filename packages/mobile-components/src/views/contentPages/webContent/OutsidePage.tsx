import { openAddress } from '@meridane/platform/links';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';

/** In place of a page that only the phone's browser can load. */
export function OutsidePage({ address }: { readonly address: string }) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={styles.page}>
      <Text numberOfLines={2} style={styles.address}>
        {address}
      </Text>
      <ActionButton
        text={t('global-user:links.openOutside')}
        textColor={mainColorText}
        bgColor={mainColor}
        onPress={() => openAddress(address).catch(() => undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 16 },
  address: { fontSize: 16, textAlign: 'center', color: TEXT_COLOR },
});
