import { selectChoices } from '@meridane/core/quizzes/question';
import { type ComponentType, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { type DrawingProps, type Progress, timed } from '../../drawings/progress';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { useLowScreen } from '../../layout/useLowScreen';
import { Slider } from '../../slider/Slider';
import { Text } from '../../text/Text';
import type { InputProps } from '../questionType';
import { EvaluationAnimation } from './EvaluationAnimation';
import { evaluationTarget, satisfactionStage } from './progress';
import { SatisfactionAnimation } from './SatisfactionAnimation';

/** Of the level that the learner has chosen; the first one until then. */
const positionOf = ({
  question,
  selectedChoices,
}: Pick<InputProps, 'question' | 'selectedChoices'>): number =>
  Math.max(
    0,
    selectChoices(question).findIndex(({ value }) => value === selectedChoices[0]?.value),
  );

/** The face takes the mood of each step that the marker passes, and plays the one where it is let go. */
export function SatisfactionInput(props: InputProps) {
  const count = selectChoices(props.question).length;
  const progress = useSharedValue(satisfactionStage(positionOf(props), count).start);
  return (
    <ScaleInput
      {...props}
      Picture={SatisfactionAnimation}
      progress={progress}
      onStep={(position) => progress.set(satisfactionStage(position, count).start)}
      onRelease={(position) => progress.set(withTiming(satisfactionStage(position, count).end, timed(1500)))}
    />
  );
}

/** The needle waits until the marker is let go. */
export function EvaluationInput(props: InputProps) {
  const count = selectChoices(props.question).length;
  const [position] = useState(() => positionOf(props));
  const progress = useSharedValue(position && evaluationTarget(position, count));
  return (
    <ScaleInput
      {...props}
      Picture={EvaluationAnimation}
      progress={progress}
      onRelease={(position) =>
        progress.set(withSpring(evaluationTarget(position, count), { duration: 700, dampingRatio: 0.65 }))
      }
    />
  );
}

interface ScaleInputProps extends InputProps {
  readonly Picture: ComponentType<DrawingProps>;
  readonly progress: Progress;
  readonly onStep?: (position: number) => void;
  readonly onRelease: (position: number) => void;
}

const LENGTH = 280;
const HEIGHT = 26;

/** The first choice is shown from the start, but counts only once the marker has been touched. */
function ScaleInput({
  question,
  design,
  onChoiceSelected,
  selectedChoices,
  Picture,
  progress,
  onStep,
  onRelease,
}: ScaleInputProps) {
  const isLow = useLowScreen();
  const size = Math.min(isLow ? 150 : 260, 0.55 * useWindowDimensions().width);
  const [selectedChoiceIndex, setSelectedChoiceIndex] = useState(() =>
    positionOf({ question, selectedChoices }),
  );
  const choices = selectChoices(question);
  const select = (position: number) => {
    onStep?.(position);
    setSelectedChoiceIndex(position);
    onChoiceSelected([choices[position]]);
  };
  const settle = ([position]: readonly number[]) => {
    select(position);
    onRelease(position);
  };
  const color = { color: design.mainColor };
  return (
    <ScrollView
      bounces={false}
      style={{ backgroundColor: design.mainColorText }}
      contentContainerStyle={styles.content}
    >
      <Text style={[styles.text, styles.title, color]}>{question.title}</Text>
      <View style={[styles.scale, isLow && styles.lying]}>
        <View style={styles.picture}>
          <Picture progress={progress} size={size} />
        </View>
        <View>
          <Text style={[styles.text, styles.name, color]}>{choices[selectedChoiceIndex]?.name}</Text>
          <Slider
            values={[selectedChoiceIndex]}
            max={Math.max(1, choices.length - 1)}
            disabled={choices.length < 2}
            length={LENGTH}
            height={44}
            pressOnTrack
            label={question.title ?? ''}
            valueText={(position) => choices[position]?.name ?? ''}
            renderThumb={({ pressed }) => <SliderMarker pressed={pressed} />}
            trackStyle={styles.track}
            selectedStyle={[styles.before, { backgroundColor: design.mainColor }]}
            onChange={([position]) => select(position)}
            onFinish={settle}
            onStay={settle}
          />
        </View>
      </View>
    </ScrollView>
  );
}

const SliderMarker = ({ pressed }: { readonly pressed: boolean }) => (
  <View style={[styles.marker, pressed && styles.pressed]}>
    <View style={styles.markerCore} />
  </View>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', paddingBottom: 100 },
  text: { fontSize: 18, lineHeight: 21, fontWeight: 'bold', textAlign: 'center' },
  title: { maxWidth: 340, margin: 16, letterSpacing: -0.35 },
  scale: { flexGrow: 1, alignItems: 'center' },
  /** The picture gives way on a phone on its side. */
  lying: { flexGrow: 0, flexDirection: 'row', gap: 24 },
  picture: { flexGrow: 1, justifyContent: 'center' },
  name: { width: LENGTH, marginBottom: 2 },
  track: { height: HEIGHT, borderRadius: HEIGHT / 2, overflow: 'hidden', backgroundColor: '#EBEAEA' },
  before: { borderTopLeftRadius: HEIGHT / 2, borderBottomLeftRadius: HEIGHT / 2 },
  marker: {
    width: HEIGHT,
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#D8D8D8',
    ...ELEVATION_STYLES.lvl2,
  },
  pressed: { transform: [{ scale: 1.2 }] },
  markerCore: { width: HEIGHT / 2, height: HEIGHT / 2, borderRadius: HEIGHT / 4, backgroundColor: '#979797' },
});
