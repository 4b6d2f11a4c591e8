import { getMainContentWidth } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { selectQuestionImage } from '@meridane/core/quizzes/question';
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EMPTY_COLOR } from '../../design/colors';
import { CachedImage } from '../../pictures/CachedImage';
import { QuestionTitle } from './QuestionTitle';

interface QuestionHeaderProps {
  readonly question: QuestionRecord;
  readonly design: Design;
  readonly isFullScreen?: boolean;
  readonly isActive: boolean;
  /** For an input that shows the picture itself. */
  readonly hidePicture?: boolean;
}

const PICTURE_RATIO = 2.5;

/** The question's picture and title. */
export function QuestionHeader({
  question,
  design,
  isFullScreen,
  isActive,
  hidePicture,
}: QuestionHeaderProps) {
  const window = useWindowDimensions();
  const width = getMainContentWidth(window, isFullScreen);
  const picture = !hidePicture && selectQuestionImage(question, 'site');
  return (
    <View style={[styles.header, { backgroundColor: design.mainColorText }]}>
      {!!picture && (
        <CachedImage
          url={picture}
          thumbnailUrl={selectQuestionImage(question)}
          style={[styles.picture, { width, height: Math.min(width, window.height) / PICTURE_RATIO }]}
        />
      )}
      <QuestionTitle content={question.title} design={design} isActive={isActive} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { width: '100%', alignItems: 'center' },
  picture: { maxWidth: '100%', backgroundColor: EMPTY_COLOR },
});
