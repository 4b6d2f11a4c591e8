import { headerHeight } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { type CodeMatch, searchFromTypedCode } from '@meridane/core/liveSessions/codes';
import { showScanModal } from '@meridane/core/portals/scanModal';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import { useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { BORDER_COLOR, PLACEHOLDER_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { LAYERS } from '../../../components/design/layers';
import { NO_OUTLINE } from '../../../components/design/noOutline';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { QrCodeIcon } from '../../../components/icons/icons';
import { useSpoken } from '../../../components/notices/useSpoken';
import { useAppDispatch } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';
import { FONT } from '../../../components/text/font';
import { Text } from '../../../components/text/Text';
import { goToLesson } from '../../../navigation/lessonActions';
import { unlessLeft } from '../../../navigation/navigationService';

const SHORTEST_CODE = 2;

/** Opens any session by its code, typed or scanned. */
export function LiveCodeSearchBar({ design }: { readonly design: Design }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { send } = useRequest();
  const [text, setText] = useState('');
  const [error, setError] = useState(false);
  useSpoken(error ? t('global-user:live.unknownCode') : '');
  const stopWaiting = useRef<() => void>(undefined);
  // A phone's keyboard puts a space behind a word that it has completed.
  const code = text.trim();

  const onChangeText = (typed: string) => {
    stopWaiting.current?.();
    setText(typed);
    setError(false);
  };
  const onCodeSubmit = () => {
    if (code.length < SHORTEST_CODE) return;
    stopWaiting.current?.();
    const open = unlessLeft(({ lesson, liveSession }: CodeMatch) => {
      dismissKeyboard();
      dispatch(goToLesson(lesson, { liveSessionId: liveSession?._id }));
    });
    stopWaiting.current = send(searchFromTypedCode(code), {
      next(match) {
        setError(!match);
        if (match) open(match);
      },
      error: ({ message }) => console.warn('A session could not be asked for by its code', message),
    });
  };
  const openQrCode = () => {
    // What the typed code opens would lie beneath the scanner.
    stopWaiting.current?.();
    dismissKeyboard();
    dispatch(showScanModal());
  };

  const hint = t('global-user:live.enterCode');
  return (
    <View style={styles.bar}>
      <OpacityTouchable
        accessibilityLabel={t('global-user:search.searchByScan')}
        onPress={openQrCode}
        style={styles.cell}
      >
        <View style={[styles.disc, { backgroundColor: design.mainColor }]}>
          <QrCodeIcon fill={design.mainContentText ?? design.mainColorText} style={styles.icon} />
        </View>
      </OpacityTouchable>
      <View style={styles.place}>
        {/* A placeholder has one line only, which is too short for the hint in most languages. */}
        {!text && (
          <Text aria-hidden numberOfLines={2} style={styles.hint}>
            {hint}
          </Text>
        )}
        <TextInput
          value={text}
          onChangeText={onChangeText}
          onSubmitEditing={onCodeSubmit}
          accessibilityLabel={hint}
          aria-invalid={error}
          allowFontScaling={false}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          style={[styles.field, error && styles.wrong]}
        />
      </View>
      <ActionButton
        text={t('global-user:live.start')}
        onPress={onCodeSubmit}
        disabled={code.length < SHORTEST_CODE}
        bgColor={design.mainColor}
        textColor="white"
        btnStyle={styles.start}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: headerHeight,
    paddingEnd: 10,
    flexDirection: 'row',
    alignItems: 'center',
    zIndex: LAYERS.raised,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl2,
  },
  cell: { width: 60, alignItems: 'center', borderEndWidth: 1, borderColor: BORDER_COLOR },
  disc: { ...round(40), alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  place: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  hint: { position: 'absolute', left: 12, right: 12, fontSize: 16, lineHeight: 19, color: PLACEHOLDER_COLOR },
  field: {
    ...FONT,
    ...NO_OUTLINE,
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 12,
    fontSize: 16,
    color: TEXT_COLOR,
  },
  wrong: { color: 'red' },
  start: { minWidth: 70, height: 32, paddingHorizontal: 14 },
});
