import { isLargeScreen } from '@meridane/core/context/layout';
import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { LessonSearchHeader } from './page/LessonSearchHeader';
import { LessonSearchResults, LessonSearchResultsLarge } from './page/LessonSearchResults';
import { useLessonSearchQuery } from './useLessonSearchQuery';

/** The page's parameter follows the text after this pause: writing it draws the navigators. */
const PARAMETER_DELAY = 1000;

/** The text of the field. It lives in the page's parameter, through which others may also set it. */
function useSearchText({ route, navigation }: ScreenProps<'LessonSearch'>) {
  const parameter = route.params?.search ?? '';
  const [text, setText] = useState(parameter);
  const [seen, setSeen] = useState(parameter);
  const [written, setWritten] = useState(parameter);
  if (parameter !== seen) {
    setSeen(parameter);
    setWritten(parameter);
    if (parameter !== written) setText(parameter);
  }
  useEffect(() => {
    if (text === written) return;
    const timer = setTimeout(() => {
      setWritten(text);
      navigation.setParams({ search: text });
    }, PARAMETER_DELAY);
    return () => clearTimeout(timer);
  }, [text, written, navigation]);
  return [text, setText] as const;
}

function LessonSearchPage(props: ScreenProps<'LessonSearch'>) {
  const design = useDesign();
  const Results = useAppSelector(isLargeScreen) ? LessonSearchResultsLarge : LessonSearchResults;
  const [text, setText] = useSearchText(props);
  // A key shows its letter at once; the results follow.
  const searchText = useDeferredValue(text);
  useLessonSearchQuery({ searchText: text, isOn: useIsFocused() });
  return (
    <View style={styles.page}>
      <LessonSearchHeader text={text} onChange={setText} design={design} />
      <Results searchText={searchText} design={design} />
    </View>
  );
}

/** Lessons, tracks and tips whose title holds a text, with filters of their own. */
export const LessonSearch = resting(LessonSearchPage);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
