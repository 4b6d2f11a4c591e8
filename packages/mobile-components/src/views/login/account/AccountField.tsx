import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import type { IconComponent } from '../../../components/icons/iconProps';
import { FONT } from '../../../components/text/font';
import { GREEN, styles as shared } from './styles';

interface AccountFieldProps extends Omit<TextInputProps, 'style' | 'placeholder'> {
  readonly label: string;
  readonly Icon: IconComponent;
}

export const AccountField = ({ label, Icon, ...input }: AccountFieldProps) => (
  <View style={shared.textInputsContainer}>
    <TextInput
      accessibilityLabel={label}
      placeholder={label}
      placeholderTextColor="rgb(189,189,189)"
      autoCapitalize="none"
      allowFontScaling={false}
      underlineColorAndroid="transparent"
      {...input}
      style={styles.input}
    />
    <Icon fill={GREEN} style={styles.icon} />
  </View>
);

const styles = StyleSheet.create({
  input: {
    ...FONT,
    flex: 1,
    minWidth: 0,
    height: 40,
    padding: 2,
    borderWidth: 0,
    fontSize: 16,
    color: 'black',
    ...NO_OUTLINE,
  },
  icon: { width: 30, height: 30 },
});
