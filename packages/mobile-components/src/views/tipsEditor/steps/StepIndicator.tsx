/*
 * Draws one round tab for each step, with chevrons between them, and reports which was pressed. It
 * keeps no state: colours come from running each step's validator on the given tip, and the
 * highlight from comparing names. Whether a pressed step may open is left to the parent, so
 * incomplete steps and the current one can be pressed too.
 */
import type { TipRecord } from '@meridane/core/tips/records';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';
import { GREEN, GREY } from '../chrome/colors';
import type { EditorStep, StepName } from './steps';

const Chevron = lineIcon(ChevronRight);

interface StepIndicatorProps {
  readonly tip: TipRecord;
  readonly steps: readonly EditorStep[];
  /**
   * A name that matches no step leaves all of them without highlight.
   */
  readonly actualStepName: string;
  readonly onStepPress: (stepName: StepName) => void;
}

/** The steps in a row; those that are complete are green. */
export function StepIndicator({ tip, steps, actualStepName, onStepPress }: StepIndicatorProps) {
  const t = useTranslation();
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {steps.map(({ stepName, validator, Icon, label }, index) => {
        // Validators run for every step on each render, so they should stay quick and free of side
        // effects.
        const isComplete = validator(tip);
        // The chevron after a step shares its colour, so a complete first step also turns the way
        // to the second green. The last step has none: three steps give two chevrons. As colour
        // alone says nothing to a screen reader, the label adds the word for completed.
        const color = isComplete ? GREEN : GREY;
        return (
          <Fragment key={stepName}>
            <OpacityTouchable
              accessibilityRole="tab"
              accessibilityLabel={isComplete ? `${t(label)}, ${t('global-user:completed')}` : t(label)}
              aria-selected={stepName === actualStepName}
              hitSlop={8}
              onPress={() => onStepPress(stepName)}
              style={[styles.step, stepName === actualStepName && styles.current]}
            >
              <Icon fill={color} style={styles.icon} />
            </OpacityTouchable>
            {index < steps.length - 1 && <Chevron fill={color} style={styles.chevron} />}
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  step: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  current: { backgroundColor: '#D3D9DE' },
  icon: { width: 24, height: 24 },
  chevron: { width: 18, height: 18 },
});
