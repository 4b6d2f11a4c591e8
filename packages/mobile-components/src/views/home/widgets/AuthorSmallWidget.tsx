/*
 * Requests a short list of authors and shows it under a title that links to the full list. The
 * request and the selectors work side by side: the hook reports only a failure, while the loading
 * flag and the authors are read from app state. Placeholders hold the room while loading, and the
 * widget vanishes if it ends up with nothing.
 */
import { getAuthorSmallWidgetData, isAuthorSmallWidgetLoading } from '@meridane/core/widgets/selectors';
import { refreshAuthorSmallWidgetData } from '@meridane/core/widgets/thunks';
import { StyleSheet, View } from 'react-native';
import { AuthorLineItem } from '../../../components/authors/AuthorLineItem';
import { AuthorLineItemLoader } from '../../../components/authors/AuthorLineItemLoader';
import { createNumberArray } from '../../../components/cards/grid';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useRequestUntilAnswered } from '../../../components/errors/useRequestUntilAnswered';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToDrawerPage } from '../../../navigation/actions';
import { WidgetTitle } from './WidgetTitle';
import type { WidgetProps } from './widget';

/**
 * Placeholder lines only; the number of authors drawn afterwards isn't limited here.
 */
const LINES_LOADING = 3;

/** A few authors, and the way to all of them. */
export function AuthorSmallWidget({ design: { mainColor }, containerStyle }: WidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const hasFailed = useRequestUntilAnswered(refreshAuthorSmallWidgetData);
  // A failure outranks the loading flag, otherwise the placeholders could stay for as long as that
  // flag does. Authors already in the state are still drawn after a failed request.
  const isLoading = useAppSelector(isAuthorSmallWidgetLoading) && !hasFailed;
  const authors = useAppSelector(getAuthorSmallWidgetData);
  // Covers authors both undefined and empty. Past this line, either the placeholders show or there
  // is at least one author, so the map below needs no check of its own.
  if (!isLoading && !authors?.length) return null;
  return (
    <View style={containerStyle}>
      <WidgetTitle
        title={t('global-user:widgets.authorSmall.title')}
        barColor={mainColor}
        onSeeAll={() => dispatch(goToDrawerPage('AuthorList', { fromMenu: true }))}
      />
      <View style={styles.lines}>
        {isLoading
          ? createNumberArray(LINES_LOADING).map((line) => (
              <AuthorLineItemLoader key={line} containerStyle={styles.card} />
            ))
          : authors.map((author) => (
              <AuthorLineItem
                key={author._id}
                author={author}
                color={mainColor}
                containerStyle={styles.card}
              />
            ))}
      </View>
    </View>
  );
}

/**
 * Placeholders and authors share the card style, so a line keeps its height of 54 when the real
 * data replaces it.
 */
const styles = StyleSheet.create({
  lines: { gap: 9 },
  card: { height: 54, paddingHorizontal: 16, borderRadius: 5, ...ELEVATION_STYLES.lvl3 },
});
