import { tipsRequireValidation } from '@meridane/core/design/design';
import { hideTipsValidationModel } from '@meridane/core/tips/actions';
import { confirmPublication } from '@meridane/core/tips/localThunks';
import { ScrollView, StyleSheet } from 'react-native';
import { ActionButton, type ActionButtonProps } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { PUBLISH_DURATION, PublishAnimation } from '../../../components/drawings/editor';
import { usePlayLoop } from '../../../components/drawings/progress';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ModalLayer } from '../../../components/modals/ModalLayer';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToHome } from '../../../navigation/actions';
import { goToOwnTips } from '../../../navigation/tipsActions';
import { GREY, SECTION_COLORS } from '../chrome/colors';
import { useTipEdition } from '../editedTip';

const Choice = (props: ActionButtonProps) => (
  <ActionButton textColor="white" {...props} btnStyle={styles.button} textStyle={styles.buttonText} />
);

/** Ends the work on a tip. Publishing only marks it: the synchronisation sends it. */
export function TipPublishModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const needsValidation = useAppSelector(tipsRequireValidation);
  const { tipId, sourcePage } = useTipEdition();
  const progress = usePlayLoop(PUBLISH_DURATION);

  const hide = () => dispatch(hideTipsValidationModel());
  const quit = () => {
    hide();
    dispatch(goToOwnTips());
  };
  const publish = () => {
    hide();
    dispatch(confirmPublication(tipId));
    dispatch(sourcePage === 'flux' ? goToHome() : goToOwnTips());
  };

  const text = t('global-user:tipsEdit.publishModal.hourraText');
  return (
    <ModalLayer label={text} onBack={hide} style={styles.veil}>
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        <PublishAnimation progress={progress} size={200} />
        <Text style={styles.text}>{text}</Text>
        <Choice
          text={t('global-user:saveAndQuit')}
          bgColor={mainColor}
          textColor={mainColorText}
          onPress={quit}
        />
        <Choice
          text={t(
            `global-user:tipsEdit.publishModal.${needsValidation ? 'needValidationBtn' : 'dontNeedValidationBtn'}`,
          )}
          bgColor={needsValidation ? SECTION_COLORS.pending : SECTION_COLORS.online}
          onPress={publish}
        />
        <Choice text={t('global-user:cancel')} bgColor={GREY} onPress={hide} />
      </ScrollView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(63,63,63,0.91)' },
  card: { width: '92%', maxWidth: 340, flexGrow: 0, borderRadius: 12, backgroundColor: 'white' },
  content: { alignItems: 'center', gap: 12, paddingTop: 12, paddingBottom: 28 },
  text: {
    maxWidth: 260,
    marginBottom: 10,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '700',
    color: TEXT_COLOR,
    textAlign: 'center',
  },
  button: { width: 260, height: 46 },
  buttonText: { fontWeight: '700' },
});
