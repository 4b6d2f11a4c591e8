import { type Collection, valuesOf } from '@meridane/core/common/collection';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { BehaviorSubject } from 'rxjs';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { INACTIVE_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import type { Choice, ChooserEntry } from '../modals/ElementChooserModal';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';
import { Triangle } from './Triangle';

interface Titled {
  readonly _id: string;
  readonly title?: string;
}

type Records = Collection<Titled> | null | undefined;
type Choose = (item: ChooserEntry) => void;

interface PickerProps {
  readonly records: Records;
  readonly current?: Titled | null;
  readonly placeholder: string;
  readonly onChoose: Choose;
}

function Picker({ records, current, placeholder, onChoose }: PickerProps) {
  const dispatch = useAppDispatch();
  const choice: Choice = {
    data: valuesOf(records).map(({ _id, title }) => ({ key: _id, label: title ?? '' })),
    activeValue: current?._id,
  };
  const [latest] = useState(() => new BehaviorSubject<Choice | undefined>(undefined));
  useEffect(() => latest.next(choice));
  const onClose = () => dispatch(hidePortal(PORTALS.ELEMENT_CHOOSER));
  const open = () =>
    dispatch(
      showPortal(PORTALS.ELEMENT_CHOOSER, {
        ...choice,
        latest,
        onClose,
        onChoose(item) {
          onChoose(item);
          onClose();
        },
      }),
    );
  return (
    <OpacityTouchable aria-haspopup="dialog" onPress={open} style={styles.box}>
      <Text numberOfLines={2} style={styles.text}>
        {current ? current.title : placeholder}
      </Text>
      <Triangle direction="down" width={12} height={12} color={INACTIVE_COLOR} style={styles.triangle} />
    </OpacityTouchable>
  );
}

interface GroupPickerProps {
  readonly groups: Records;
  readonly currentGroup?: Titled | null;
  readonly onChoose: Choose;
}

export function GroupPicker({ groups, currentGroup, onChoose }: GroupPickerProps) {
  const placeholder = useTranslation()('global-user:ranking.selectGroup');
  return <Picker records={groups} current={currentGroup} placeholder={placeholder} onChoose={onChoose} />;
}

interface LessonPickerProps {
  readonly lessons: Records;
  readonly currentLesson?: Titled | null;
  readonly onChoose: Choose;
}

export function LessonPicker({ lessons, currentLesson, onChoose }: LessonPickerProps) {
  const placeholder = useTranslation()('global-user:contentSuggest.selectLesson');
  return <Picker records={lessons} current={currentLesson} placeholder={placeholder} onChoose={onChoose} />;
}

const styles = StyleSheet.create({
  box: {
    width: 280,
    height: 50,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: INACTIVE_COLOR,
    borderRadius: 5,
    backgroundColor: 'white',
  },
  text: { flex: 1, fontSize: 14, letterSpacing: -0.1, color: '#232332' },
  triangle: { marginLeft: 12, marginRight: 6 },
});
