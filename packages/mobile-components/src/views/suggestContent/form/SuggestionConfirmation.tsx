/*
 * Tells the user, in a window over the page, that the suggestion was created, and offers to write
 * another or to go home. It holds no state and navigates nowhere itself: both buttons call back to
 * the form, which decides what follows. The colours come in with the design, so the panel, the
 * title and the first button match the organisation, while the second button is black whatever the
 * design.
 */
import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { MenuPageIconPanel } from '../../../components/frames/MenuPageIconPanel';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SuggestionIcon } from '../../../components/icons/icons';
import { DimmedWindow } from '../../../components/modals/DimmedWindow';
import { Text } from '../../../components/text/Text';

interface SuggestionConfirmationProps {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /**
   * Must take the window away, since nothing in here does: it is shown for as long as its parent
   * renders it.
   */
  readonly onNew: () => void;
  readonly onHome: () => void;
}

/** Only its buttons close it. */
export function SuggestionConfirmation({ design, onNew, onHome }: SuggestionConfirmationProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = design;
  // Used for the visible title and for the label of the window, so that a screen reader announces
  // the same words.
  const title = t('global-user:contentSuggest.created');
  return (
    <DimmedWindow opacity={0.8} animationType="slide" aria-label={title}>
      <View style={styles.card}>
        <MenuPageIconPanel Icon={SuggestionIcon} panelColor={mainColor} iconColor={mainColorText} />
        <View style={styles.body}>
          <Text style={[styles.title, { color: mainColor }]}>{title}</Text>
          <Text style={styles.text}>{t('global-user:contentSuggest.createdContinueMessage')}</Text>
          <ActionButton
            text={t('global-user:contentSuggest.createNewQuizz')}
            bgColor={mainColor}
            textColor={mainColorText}
            btnStyle={styles.button}
            onPress={onNew}
          />
          <ActionButton
            text={t('global-user:contentSuggest.backToHome')}
            bgColor="#000000"
            textColor="white"
            btnStyle={styles.button}
            onPress={onHome}
          />
        </View>
      </View>
    </DimmedWindow>
  );
}

/**
 * `overflow` clips the coloured panel at the rounded corners. In a parent 400 wide, 90% would be
 * 360, so the limit of 350 counts; less the padding of 20 on both sides, 310 are left for the
 * buttons. In one 320 wide it is 288 and 248, still enough for their 240.
 */
const styles = StyleSheet.create({
  card: { width: '90%', maxWidth: 350, overflow: 'hidden', borderRadius: 10, backgroundColor: 'white' },
  body: { alignItems: 'center', gap: 12, padding: 20 },
  title: { fontSize: 18, textAlign: 'center' },
  text: { marginBottom: 8, fontSize: 15, textAlign: 'center', color: TEXT_COLOR },
  button: { height: 40, minWidth: 240, maxWidth: '100%' },
});
