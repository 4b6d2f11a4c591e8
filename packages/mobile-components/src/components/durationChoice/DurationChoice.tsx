import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { STARTING_TIME } from '../buttons/usePress';
import { colors } from '../design/colors';
import { LAYERS } from '../design/layers';
import { useTranslation } from '../i18n/useTranslation';
import { PlatformSlider } from '../slider/PlatformSlider';
import { Text } from '../text/Text';

interface DurationChoiceProps {
  readonly icon: ReactNode;
  readonly title: string;
  readonly text: string;
  readonly duration: number;
  readonly range: { readonly min: number; readonly max: number; readonly step: number };
  /** Puts a duration into words. */
  readonly say: (duration: number) => string;
  /** Of the top part, the slider and the button, and of the texts on them. */
  readonly color: string;
  readonly textColor: string;
  readonly onDurationSelected: (duration: number) => void;
  readonly onStart: () => void;
}

/** The start page of a session against the clock: what it is, how long it shall last, and its button. */
export function DurationChoice(props: DurationChoiceProps) {
  const { icon, title, text, duration, range, say, color, textColor, onDurationSelected, onStart } = props;
  const t = useTranslation();
  const question = t('global-user:memorize.duration');
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.main}>
      <View style={[styles.topContainer, { backgroundColor: color }]}>
        {icon}
        <Text style={[styles.topTitle, { color: textColor }]}>{title}</Text>
        <Text style={[styles.topText, { color: textColor }]}>{text}</Text>
      </View>
      <View style={styles.midContainer}>
        <View style={styles.midContent}>
          <Text style={styles.durationLabel}>{question}</Text>
          <Text style={[styles.durationText, { color }]}>{say(duration)}</Text>
          <PlatformSlider
            label={question}
            value={duration}
            minimumValue={range.min}
            maximumValue={range.max}
            step={range.step}
            valueText={say}
            minimumTrackTintColor={color}
            onValueChange={onDurationSelected}
            style={styles.slider}
          />
          <View aria-hidden style={styles.selectorLabelsContainer}>
            <Text style={styles.labelText}>{say(range.min)}</Text>
            <Text style={styles.labelText}>{say(range.max)}</Text>
          </View>
        </View>
      </View>
      <View style={styles.buttonContainer}>
        <ActionButton
          text={t('global-user:memorize.startSession')}
          textColor={textColor}
          bgColor={color}
          debounceTime={STARTING_TIME}
          onPress={() => onStart()}
          btnStyle={styles.btn}
        />
      </View>
    </ScrollView>
  );
}

const slider = { width: 300, maxWidth: '100%', alignSelf: 'center' } as const;

const styles = StyleSheet.create({
  page: { backgroundColor: 'white' },
  main: { flexGrow: 1 },
  topContainer: {
    flexGrow: 2.5,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 30,
    paddingHorizontal: 20,
  },
  topTitle: { textAlign: 'center', fontSize: 25, marginTop: 16 },
  topText: { textAlign: 'center', fontSize: 12, marginTop: 20 },
  midContainer: { flexGrow: 1.7, padding: 10, alignItems: 'center', justifyContent: 'flex-end' },
  midContent: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 600,
    paddingHorizontal: 20,
    justifyContent: 'center',
    zIndex: LAYERS.raised,
  },
  durationLabel: { textAlign: 'center', fontWeight: 'bold', fontSize: 12, color: '#474747', marginBottom: 5 },
  durationText: { textAlign: 'center', fontSize: 9 },
  slider: { ...slider, height: 30 },
  selectorLabelsContainer: {
    ...slider,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 20,
  },
  labelText: { fontSize: 14, color: colors.calmDark },
  btn: { height: 42, borderRadius: 21, paddingHorizontal: 28 },
  buttonContainer: { flexGrow: 0.8, alignItems: 'center', justifyContent: 'center', paddingVertical: 10 },
});
