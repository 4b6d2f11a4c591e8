import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { PlatformModal } from '../../../components/modals/PlatformModal';
import { Text } from '../../../components/text/Text';
import { TermsOfUseModal } from '../../terms/TermsOfUseModal';

/** Lets the terms be read before anybody has logged in. */
export function TermsOfUseLink() {
  const t = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <OpacityTouchable
        accessibilityRole="link"
        onPress={() => setIsOpen(true)}
        hitSlop={14}
        style={styles.link}
      >
        <Text style={styles.text}>{t('global-user:cguLink')}</Text>
      </OpacityTouchable>
      {isOpen && (
        <PlatformModal
          aria-label={t('global-user:cguLink')}
          animationType="slide"
          transparent
          onEscape={close}
        >
          <TermsOfUseModal readOnly hideLanguageSwitch close={close} />
        </PlatformModal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  link: { position: 'absolute', left: 0, bottom: 15, width: 120 },
  text: { textAlign: 'center', color: 'white' },
});
