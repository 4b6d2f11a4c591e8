import { selectDenormalizedPoints } from '@meridane/core/quizzes/imageMap';
import { NO_TAPS } from '@meridane/core/quizzes/imageMapTaps';
import { selectChoices } from '@meridane/core/quizzes/question';
import { StyleSheet } from 'react-native';
import { FeedbackCard } from '../feedback/FeedbackCard';
import { FeedbackQuestionTitle } from '../feedback/FeedbackQuestionTitle';
import type { FeedbackProps } from '../questionType';
import { ImageMapView } from './ImageMapView';
import { SquareArea, TitleArea } from './SquareArea';

/** Every good zone with its pin. The card takes no insets: the picture needs the room. */
export function ImageMapFeedback(props: FeedbackProps) {
  const { question, design, isActiveIndex } = props;
  return (
    <FeedbackCard {...props} innerStyle={undefined}>
      <TitleArea>
        <FeedbackQuestionTitle question={question} design={design} isActive={isActiveIndex} />
      </TitleArea>
      <SquareArea style={styles.area}>
        {(side) => (
          <ImageMapView
            // In a review all cards stand from the start: the pins tell their names when this one comes into view.
            key={String(isActiveIndex)}
            readOnly
            size={side}
            question={question}
            design={design}
            successPoints={selectDenormalizedPoints(selectChoices(question), side, side, true)}
            errorPoints={NO_TAPS.errorPoints}
          />
        )}
      </SquareArea>
    </FeedbackCard>
  );
}

const styles = StyleSheet.create({ area: { margin: 15, marginTop: 8 } });
