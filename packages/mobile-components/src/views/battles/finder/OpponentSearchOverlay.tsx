import { isTooShort, searchColleagues } from '@meridane/core/lessons/colleagueSearch';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSubject } from '../../../components/animation/instanceValues';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import { useBackButton } from '../../../components/device/useBackButton';
import { useKeyboardHeight } from '../../../components/device/useKeyboardHeight';
import { SearchField } from '../../../components/fields/SearchField';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { UserSilhouetteIcon } from '../../../components/icons/UserSilhouetteIcon';
import { CLIPPED } from '../../../components/layout/clipped';
import { LongList } from '../../../components/lists/LongList';
import { useModalFocus } from '../../../components/modals/useModalFocus';
import { NothingFound } from '../../../components/notices/NothingFound';
import { ThreeBounce } from '../../../components/progress/ThreeBounce';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { SOLO_HEIGHT, VEIL_COLOR } from '../parts/look';
import { useArrival } from '../parts/useArrival';

const ROW_HEIGHT = 55;

interface OpponentSearchOverlayProps {
  readonly lessonId: string;
  readonly selectOpponent: (user: LessonUser) => void;
  /** A search was answered. The same function for the overlay's life. */
  readonly onAnswer: () => void;
  readonly onClose: () => void;
}

export function OpponentSearchOverlay(props: OpponentSearchOverlayProps) {
  const { lessonId, selectOpponent, onAnswer, onClose } = props;
  const t = useTranslation();
  useBackButton(onClose);
  const layer = useRef<View>(null);
  useModalFocus(layer, onClose);
  const dispatch = useAppDispatch();
  const keyboard = useKeyboardHeight();
  const [text, setText] = useState('');
  const [suggestedUsers, setSuggestedUsers] = useState<readonly LessonUser[]>();
  const [requestInProgress, setRequestInProgress] = useState(false);
  const texts = useSubject<string>();
  useEffect(() => {
    const searching = dispatch(searchColleagues(lessonId, texts)).subscribe((search) => {
      setRequestInProgress(search.kind === 'searching');
      if (search.kind !== 'found') return;
      setSuggestedUsers(search.users);
      onAnswer();
    });
    return () => searching.unsubscribe();
  }, [dispatch, lessonId, texts, onAnswer]);
  const type = (typed: string) => {
    setText(typed);
    texts.next(typed);
  };

  const isWaiting = isTooShort(text);

  const { height } = useWindowDimensions();
  const risen = useArrival();
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - risen.get()) * height }] }));
  const size = keyboard ? 40 : 100;
  return (
    <View ref={layer} tabIndex={-1} style={styles.layer}>
      <Animated.View style={[styles.panel, { paddingBottom: Math.max(0, keyboard - SOLO_HEIGHT) }, rising]}>
        <View style={[styles.upper, { flex: keyboard ? 0.1 : 0.6 }]}>
          <UserSilhouetteIcon
            fill="white"
            fill2={VEIL_COLOR}
            fill3="transparent"
            style={{ width: size, height: size }}
          />
          <OpacityTouchable
            accessibilityLabel={t('global-user:close')}
            onPress={onClose}
            style={styles.close}
          >
            <CloseIcon fill="white" style={styles.cross} />
          </OpacityTouchable>
        </View>
        <View style={styles.lower}>
          <Text style={styles.label}>{t('global-user:lesson.battle.searchOpponent')}</Text>
          <SearchField autoFocus value={text} onChange={type} onReset={() => type('')} />
          {requestInProgress && (
            <View role="progressbar" aria-label={t('global-user:loading')} style={styles.spinner}>
              <ThreeBounce size={20} color="white" />
            </View>
          )}
          {(suggestedUsers || isWaiting) && !requestInProgress && !suggestedUsers?.length && (
            <NothingFound isTooShort={isWaiting} style={styles.nobody} />
          )}
          <LongList
            data={suggestedUsers}
            keyExtractor={({ _id }) => _id}
            rowHeight={ROW_HEIGHT}
            keyboardShouldPersistTaps="handled"
            renderItem={({ item }) => (
              <OpacityTouchable onPress={() => selectOpponent(item)} style={styles.row}>
                <UserAvatarCircle user={item} width={40} height={40} />
                <Text numberOfLines={2} style={styles.name}>
                  {personName(t, item.userName)}
                </Text>
              </OpacityTouchable>
            )}
          />
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: -5, right: 0, bottom: 0, left: 0, ...CLIPPED, ...NO_OUTLINE },
  panel: { flex: 1, backgroundColor: VEIL_COLOR },
  upper: { minHeight: 62, paddingTop: 5, alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', top: 5, right: 0, padding: 14 },
  cross: { width: 30, height: 30 },
  lower: { flex: 1, paddingHorizontal: 50 },
  label: { marginBottom: 8, fontSize: 14, textAlign: 'center', color: 'white' },
  nobody: { marginTop: 24, color: 'white' },
  spinner: { paddingVertical: 16, alignItems: 'center' },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: 'white',
  },
  name: { flex: 1, fontSize: 15, color: 'white' },
});
