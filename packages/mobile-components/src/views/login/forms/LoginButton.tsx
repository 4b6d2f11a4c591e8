import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { PLAIN_BUTTON_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';

interface LoginButtonProps {
  readonly loading: boolean;
  readonly onPress: () => void;
  readonly testID?: string;
}

export function LoginButton({ loading, onPress, testID }: LoginButtonProps) {
  const t = useTranslation();
  return (
    <View testID={testID} style={styles.block}>
      <Button
        label={t('global-user:login.connect')}
        onPress={onPress}
        isLoading={loading}
        bgColor={PLAIN_BUTTON_COLOR}
        textColor="black"
        wrapperHeight={80}
        customStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 20 },
  button: { width: 220, maxHeight: 50, borderRadius: 20 },
});
