/*
 * Guides the author through the steps of a tip and ends in a request to publish. Buttons and
 * colours are drawn from the tip of the last render, but a press is judged anew: pending field
 * text is handed on first, then the tip is read from the store and checked. Only if that check
 * passes does the header navigate or open the publishing dialog. Going back with the device's
 * button skips the check.
 */
import { headerHeight } from '@meridane/core/context/layout';
import { showTipsValidationModal } from '@meridane/core/tips/actions';
import { getCurrentEditedTip } from '@meridane/core/tips/editList';
import { tipCanBePublished } from '@meridane/core/tips/publication';
import type { TipRecord } from '@meridane/core/tips/records';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import { useBackButton } from '../../../components/device/useBackButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { navigate } from '../../../navigation/navigationService';
import { ConfirmPill } from '../chrome/ConfirmPill';
import { GREY } from '../chrome/colors';
import { useEditedTip, useTipEdition } from '../editedTip';
import { LeaveButton } from './LeaveButton';
import { StepIndicator } from './StepIndicator';
import type { EditorStep } from './steps';
import { TipUploadProgress } from './TipUploadProgress';

interface ButtonProps {
  readonly disabled: boolean;
  readonly onPress: () => void;
}

/**
 * The text colour is set here for both states, since the label is a child of the pill.
 */
function NextStepButton({ step, disabled, onPress }: ButtonProps & { readonly step: number }) {
  const text = useTranslation()('global-user:next');
  return (
    <ConfirmPill label={text} purpose={step} disabled={disabled} onPress={onPress} style={styles.button}>
      <Text numberOfLines={1} style={[styles.buttonText, { color: disabled ? GREY : 'white' }]}>
        {text}
      </Text>
    </ConfirmPill>
  );
}

function PublishButton({ disabled, onPress }: ButtonProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <ActionButton
      text={t('global-user:tipsEdit.publishBtnLabel')}
      disabled={disabled}
      onPress={onPress}
      bgColor={mainColor}
      textColor={disabled ? 'white' : mainColorText}
      btnStyle={styles.button}
      disabledStyle={styles.notYet}
      textStyle={styles.buttonText}
    />
  );
}

interface TipsEditStepsHeaderProps {
  readonly steps: readonly EditorStep[];
  /** Of the step in view. */
  readonly stepName: string;
}

/** Above the steps of either kind of tip: the way out, the steps, the way on, and the uploads. */
export function TipsEditStepsHeader({ steps, stepName }: TipsEditStepsHeaderProps) {
  const dispatch = useAppDispatch();
  const { tipId, fields } = useTipEdition();
  const tip = useEditedTip();
  // Gives -1 for an unknown name. `stepName` must therefore be one of `steps`, or the next button
  // below would read a step that does not exist.
  const indexOf = (name: string) => steps.findIndex((step) => step.stepName === name);
  const current = indexOf(stepName);

  /** What was typed in the last second counts too. */
  const holds = (check: (tip: TipRecord) => boolean): boolean => {
    // Each field hands on its waiting text before the store is read; in the other order the check
    // would miss the last keystrokes.
    for (const handOn of fields) handOn();
    // The thunk reads the state at this moment. `tip` belongs to the last render and cannot yet
    // contain what the fields have just handed on.
    const stored = dispatch((_, getState) => getCurrentEditedTip(getState(), tipId));
    // A tip that is no longer in the store fails every check, so the press does nothing.
    return !!stored && check(stored);
  };
  const open = (index: number) => {
    // Only the step just before the wanted one is checked, and the first step opens without a
    // check. For a video tip, index 2 asks the validator of index 1, not that of index 0.
    if (index > 0 && !holds(steps[index - 1].validator)) return;
    dismissKeyboard();
    navigate(steps[index].stepName);
  };
  // Publishing asks about the tip as a whole, not about the last step alone. The dispatched action
  // shows a dialog; nothing is published here.
  const askToPublish = () => {
    if (!holds(tipCanBePublished)) return;
    dismissKeyboard();
    dispatch(showTipsValidationModal());
  };
  // The first step leads out of the editor by itself.
  useBackButton(current > 0 ? () => navigate(steps[current - 1].stepName) : undefined);

  // The last step gets the publish button and the others get the next button: with three steps,
  // index 1 opens index 2, and index 2 can publish. Both are disabled by the rendered tip, so an
  // enabled button can still refuse a press when the text just handed on makes the tip incomplete.
  return (
    <HeaderBar style={styles.bar}>
      <View style={styles.row}>
        <View style={styles.side}>
          <LeaveButton />
        </View>
        <StepIndicator
          tip={tip}
          steps={steps}
          actualStepName={stepName}
          onStepPress={(name) => open(indexOf(name))}
        />
        <View style={[styles.side, styles.right]}>
          {current === steps.length - 1 ? (
            <PublishButton disabled={!tipCanBePublished(tip)} onPress={askToPublish} />
          ) : (
            <NextStepButton
              step={current}
              disabled={!steps[current].validator(tip)}
              onPress={() => open(current + 1)}
            />
          )}
        </View>
      </View>
      <TipUploadProgress tipId={tipId} />
    </HeaderBar>
  );
}

/**
 * The bar's own height is automatic because the upload line comes and goes beneath the row; the
 * row alone keeps the header's height.
 */
const styles = StyleSheet.create({
  bar: { height: 'auto', flexDirection: 'column', alignItems: 'stretch' },
  row: { height: headerHeight, flexDirection: 'row' },
  // Both sides have room for the button, which keeps the steps in the middle. On a narrow phone they move aside before
  // the button's text is cut.
  side: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 128,
    minWidth: 60,
    flexDirection: 'row',
    alignItems: 'center',
  },
  right: { flexShrink: 0, justifyContent: 'flex-end' },
  button: { height: 32, flexShrink: 1, marginRight: 10, paddingHorizontal: 10 },
  buttonText: { fontSize: 15, fontWeight: '700' },
  notYet: { backgroundColor: GREY },
});
