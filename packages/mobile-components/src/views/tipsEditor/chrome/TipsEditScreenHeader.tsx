import { StyleSheet } from 'react-native';
import { CloseButton } from '../../../components/buttons/CloseButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CheckIcon } from '../../../components/icons/icons';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { Text } from '../../../components/text/Text';
import { ConfirmPill } from './ConfirmPill';
import { DARK, GREY } from './colors';

interface TipsEditValidateButtonProps {
  readonly disabled?: boolean;
  readonly onPress: () => void;
}

function TipsEditValidateButton({ disabled, onPress }: TipsEditValidateButtonProps) {
  const t = useTranslation();
  return (
    <ConfirmPill
      label={t('global-user:validate')}
      disabled={disabled}
      onPress={onPress}
      style={{ height: disabled ? 35 : 36 }}
    >
      <CheckIcon fill={disabled ? GREY : 'white'} style={styles.check} />
    </ConfirmPill>
  );
}

interface TipsEditScreenHeaderProps {
  readonly title?: string;
  readonly lightMode?: boolean;
  readonly disableValidate?: boolean;
  readonly onValidate: () => void;
  /** Goes back one page unless given. */
  readonly onClose?: () => void;
}

/** The header of the pages that open over the steps: the recorder, and the editors of texts, breaks and parts. */
export function TipsEditScreenHeader({
  title,
  lightMode,
  disableValidate,
  onValidate,
  onClose,
}: TipsEditScreenHeaderProps) {
  const color = lightMode ? TEXT_COLOR : 'white';
  return (
    <HeaderBar style={[styles.bar, !lightMode && styles.dark]}>
      <CloseButton design={{ mainColor: color }} onPress={onClose} />
      {!!title && (
        <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </Text>
      )}
      <TipsEditValidateButton disabled={disableValidate} onPress={onValidate} />
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  bar: { justifyContent: 'space-between', paddingHorizontal: '4%' },
  dark: { backgroundColor: DARK },
  title: { flex: 1, marginHorizontal: '4%', fontSize: 18, letterSpacing: -0.4 },
  check: { width: 23, height: 23 },
});
