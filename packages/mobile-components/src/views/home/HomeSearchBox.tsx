import type { Design } from '@meridane/core/design/records';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WideSearchInput } from '../../components/fields/WideSearchInput';
import { useAppDispatch } from '../../components/state/hooks';
import { goToLessonSearch } from '../../navigation/actions';

interface HomeSearchBoxProps {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Opens the search with what was typed; whoever comes back finds it empty. */
export function HomeSearchBox({ design, containerStyle }: HomeSearchBoxProps) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const [text, setText] = useState('');
  useEffect(() => {
    if (!isFocused) setText('');
  }, [isFocused]);
  return (
    <WideSearchInput
      design={design}
      value={text}
      onChange={setText}
      onReset={() => setText('')}
      onSubmit={() => dispatch(goToLessonSearch(text))}
      style={containerStyle}
    />
  );
}
