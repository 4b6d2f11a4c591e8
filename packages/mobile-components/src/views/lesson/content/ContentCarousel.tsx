import { pageTypeOf } from '@meridane/core/lessons/content/pageTypes';
import type { ContentPageRecord } from '@meridane/core/lessons/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SnapCarousel } from '../../../components/carousel/SnapCarousel';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { FocusedPage } from '../../../components/layout/FocusedPage';
import { useAppSelector } from '../../../components/state/hooks';
import { resetCards, turnUnturnedCard } from '../../contentPages/cardRegistry';
import { NotionPage } from '../../contentPages/NotionPage';
import { LessonCommentsButton } from '../../discussions/LessonCommentsButton';
import type { PlayedLesson } from '../playedLesson';
import { ContinueBar } from './ContinueBar';

const NO_PAGE: ContentPageRecord = {};

interface ContentCarouselProps extends Pick<PlayedLesson, 'lesson' | 'lessonActive'> {
  readonly chapterIdx: number;
  readonly notions: readonly ContentPageRecord[];
  readonly notionIdx: number;
  readonly onIndexChange: (index: number) => void;
  readonly onEnd: () => void;
  /** The same, out of a package that is not done. */
  readonly onQuit: () => void;
  /** The same, after a package that has ended without telling whether the learner has passed. */
  readonly triggerLessonFinish: () => void;
}

/** A chapter's pages side by side, over the bar that leads through them. */
export function ContentCarousel(props: ContentCarouselProps) {
  const { lesson, lessonActive, chapterIdx, notions, notionIdx, onIndexChange, onEnd } = props;
  const t = useTranslation();
  const design = useDesign();
  const isFocused = useIsFocused();
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);
  const disableNavigation = useAppSelector(({ appContext }) => !!appContext.isEditionPreview);
  const page = notions[notionIdx] ?? NO_PAGE;
  const pageType = pageTypeOf(page);

  // The first press on the way on may only turn a card.
  const [turnedCards, setTurnedCards] = useState(0);
  const handlePrev = () => {
    if (!disableNavigation) onIndexChange(notionIdx - 1);
  };
  const goOn = (end: () => void) => {
    if (disableNavigation || !isFocused) return;
    if (turnUnturnedCard(page._id, 0)) return setTurnedCards(turnedCards + 1);
    if (notionIdx < notions.length - 1) return onIndexChange(notionIdx + 1);
    resetCards();
    end();
  };
  const handleNext = useSteadyHandler(() => goOn(onEnd));
  const onQuit = useSteadyHandler(() => goOn(props.onQuit));
  const triggerLessonFinish = useSteadyHandler(() => goOn(props.triggerLessonFinish));

  const waitsForResults = !!lesson.useExternalResults && lessonActive.achieved !== 100;
  return (
    <View style={[styles.area, !isFullScreen && styles.narrow]}>
      <SnapCarousel
        items={notions}
        index={notionIdx}
        onSnap={onIndexChange}
        swipeEnabled={!disableNavigation && !isFullScreen && pageType.isSwiped}
        drawn="neighbours"
        style={styles.pages}
        renderItem={(notion, index) => (
          <FocusedPage isInView={isFocused && index === notionIdx}>
            <NotionPage
              {...{ notion, design, lesson, lessonActive, chapterIdx, notionIdx, triggerLessonFinish }}
              isActive={isFocused && index === notionIdx}
              onNext={handleNext}
              onQuit={onQuit}
            />
          </FocusedPage>
        )}
      />
      {!waitsForResults && pageType.hasBar(page, isFullScreen) && (
        <ContinueBar
          text={t(`global-user:lesson.chapter.button.${lesson.useExternalResults ? 'close' : 'continue'}`)}
          index={notionIdx}
          nbrOfElements={notions.length}
          turnedCards={turnedCards}
          goToPrev={handlePrev}
          goToNext={handleNext}
        />
      )}
      <LessonCommentsButton lesson={lesson} style={styles.comments} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%', alignSelf: 'center', backgroundColor: 'white' },
  narrow: { maxWidth: 650 },
  pages: { flex: 1 },
  comments: { position: 'absolute', right: 10, bottom: 5 },
});
