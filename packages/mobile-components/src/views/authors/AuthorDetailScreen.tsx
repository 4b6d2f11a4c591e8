import {
  getWidthInsideLargeContainer,
  isLargeScreen,
  LARGE_CONTAINER_PADDING_X,
} from '@meridane/core/context/layout';
import { filterFromCreatorId } from '@meridane/core/lessons/lists/filters';
import { getPrivateLessonsWithProgress } from '@meridane/core/lessons/selectors';
import { getAuthor, getAuthorName, getAuthors } from '@meridane/core/users/authors';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { BackTitleHeader } from '../../components/headers/BackTitleHeader';
import { personName } from '../../components/i18n/personName';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LessonRowList } from '../../components/lessons/LessonRowList';
import { LessonSquareGrid } from '../../components/lessons/LessonSquareGrid';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { useAuthorsRequest } from './useAuthorsRequest';

/** No language table has it. */
const TITLE = "Capsules de l'auteur";

function AuthorDetailPage({ route }: ScreenProps<'AuthorDetail'>) {
  const t = useTranslation();
  const { authorId } = route.params;
  const { mainColor } = useDesign();
  const isLarge = useAppSelector(isLargeScreen);
  const width = useAppSelector(getWidthInsideLargeContainer);
  const author = useAppSelector((state) => getAuthor(getAuthors(state), authorId));
  const lessons = useAppSelector((state) =>
    filterFromCreatorId(getPrivateLessonsWithProgress(state), authorId),
  );
  const isLoading = useAuthorsRequest();
  return (
    <View testID="author.page" style={styles.page}>
      <BackTitleHeader title={author ? personName(t, getAuthorName(author)) : ''} />
      <View style={styles.page}>
        {isLarge && lessons.length > 0 ? (
          <LessonSquareGrid
            title={TITLE}
            lessons={lessons}
            containerWidth={width}
            mainColor={mainColor}
            contentContainerStyle={[styles.grid, { width }]}
          />
        ) : (
          <LessonRowList
            title={TITLE}
            lessons={lessons}
            mainColor={mainColor}
            contentContainerStyle={styles.rows}
          />
        )}
        {isLoading && (
          <LoadingSpinner loaderSize={40} loaderColor={mainColor} containerStyle={styles.cover} />
        )}
      </View>
    </View>
  );
}

/** The lessons of one author that the learner can take. */
export const AuthorDetailScreen = resting(AuthorDetailPage);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  grid: { alignSelf: 'center', paddingVertical: 20 },
  rows: { paddingHorizontal: LARGE_CONTAINER_PADDING_X, paddingVertical: 6 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
});
