import type { Design } from '@meridane/core/design/records';
import LayoutTemplate from 'lucide-react-native/icons/layout-template';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { RoundIconButton } from '../../../components/buttons/RoundIconButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';

const RED = 'rgb(206, 55, 46)';
const LayoutIcon = lineIcon(LayoutTemplate);

interface TipsEditDeleteButtonProps {
  readonly text: string;
  /** Asking whether the author means it is for the page. */
  readonly onPress: () => void;
}

export const TipsEditDeleteButton = ({ text, onPress }: TipsEditDeleteButtonProps) => (
  <ActionButton
    text={text}
    textColor={RED}
    btnStyle={styles.delete}
    textStyle={styles.text}
    onPress={() => onPress()}
  />
);

interface ModelChooserButtonProps {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** Opens the choice of layouts for a text or a break. */
export function ModelChooserButton({ design, onPress, style }: ModelChooserButtonProps) {
  const t = useTranslation();
  return (
    <RoundIconButton
      small
      Icon={LayoutIcon}
      iconSize={20}
      accessibilityLabel={t('global-user:tipsEdit.chooseLayout')}
      btnColor={design.mainColor}
      iconColor={design.mainColorText}
      onPress={() => onPress()}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  delete: { alignSelf: 'center', height: 38, borderRadius: 19, borderWidth: 1, borderColor: RED },
  text: { letterSpacing: -0.2 },
});
