import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { useChapterIndex } from './chapter/chapterIndex';
import { ContentPager } from './content/ContentPager';

/** The pages of a chapter. */
export function ChapterContentScreen({ route }: ScreenProps<'LessonContent'>) {
  const chapterIdx = useChapterIndex();
  return (
    <RestWhenCovered>
      <ContentPager chapterIdx={chapterIdx} opening={route.params} />
    </RestWhenCovered>
  );
}
