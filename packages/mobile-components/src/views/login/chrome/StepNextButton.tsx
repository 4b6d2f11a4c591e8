import { Button } from '../../../components/buttons/Button';
import { PLAIN_BUTTON_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { type LoginStep, NEXT_LABELS } from '../loginSteps';

interface StepNextButtonProps {
  readonly currentStep: LoginStep;
  readonly loading: boolean;
  readonly validate: () => void;
}

export function StepNextButton({ currentStep, loading, validate }: StepNextButtonProps) {
  const t = useTranslation();
  return (
    <Button
      label={t(NEXT_LABELS[currentStep])}
      onPress={validate}
      isLoading={loading}
      bgColor={PLAIN_BUTTON_COLOR}
      textColor="black"
      wrapperHeight={100}
      outerStyle={{ marginTop: 35 }}
      customStyle={{ width: 220, maxHeight: 50 }}
    />
  );
}
