import { getNotionSlideshow } from '@meridane/core/lessons/content/notion';
import type { ContentPageRecord } from '@meridane/core/lessons/records';
import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { SnapCarousel } from '../../../components/carousel/SnapCarousel';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { useSteadyHandler } from '../../../components/state/useSteadyHandler';
import { resetCards, turnUnturnedCard } from '../../contentPages/cardRegistry';
import { NotionPage } from '../../contentPages/NotionPage';
import { LessonCommentsButton } from '../../discussions/LessonCommentsButton';
import type { PlayedLesson } from '../playedLesson';
import { ContinueBar } from './ContinueBar';

type PageTypes = readonly ContentPageRecord['type'][];

/** These need sideways moves for themselves. */
const NOT_SWIPED: PageTypes = ['infographie', 'scratch-card'];
const WITHOUT_BAR_IN_FULL_SCREEN: PageTypes = ['infographie', 'scorm-offline', 'video'];

interface ContentCarouselProps extends Pick<PlayedLesson, 'lesson' | 'lessonActive'> {
  readonly chapterIdx: number;
  readonly notions: readonly ContentPageRecord[];
  readonly notionIdx: number;
  readonly onIndexChange: (index: number) => void;
  readonly onEnd: () => void;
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
  const { _id: pageId, type } = notions[notionIdx] ?? {};

  const handlePrev = () => {
    if (!disableNavigation) onIndexChange(notionIdx - 1);
  };
  const handleNext = useSteadyHandler(() => {
    if (disableNavigation || !isFocused) return;
    if (type === 'flashCards' && turnUnturnedCard(pageId, 0)) return;
    if (notionIdx < notions.length - 1) return onIndexChange(notionIdx + 1);
    resetCards();
    onEnd();
  });
  const triggerLessonFinish = useSteadyHandler(props.triggerLessonFinish);

  // Such pages move on by their own controls.
  const hasNoBar =
    (!!lesson.useExternalResults && lessonActive.achieved !== 100) ||
    (type === 'slideshow' && !!getNotionSlideshow(notions[notionIdx])?.length) ||
    (isFullScreen && WITHOUT_BAR_IN_FULL_SCREEN.includes(type));
  return (
    <View style={[styles.area, !isFullScreen && styles.narrow]}>
      <SnapCarousel
        items={notions}
        index={notionIdx}
        onSnap={onIndexChange}
        swipeEnabled={!disableNavigation && !isFullScreen && !NOT_SWIPED.includes(type)}
        drawn="neighbours"
        style={styles.pages}
        renderItem={(notion, index) => (
          <NotionPage
            {...{ notion, design, lesson, lessonActive, chapterIdx, notionIdx, triggerLessonFinish }}
            isActive={isFocused && index === notionIdx}
            onNext={handleNext}
          />
        )}
      />
      {!hasNoBar && (
        <ContinueBar
          text={t(`global-user:lesson.chapter.button.${lesson.useExternalResults ? 'close' : 'continue'}`)}
          index={notionIdx}
          nbrOfElements={notions.length}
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
