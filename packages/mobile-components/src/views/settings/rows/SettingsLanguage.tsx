/*
 * Lets the user pick the language of the content and, while a fallback locale is in use, a second
 * one for the interface. Both choices go through the same picker, which shows the present language
 * in a box and opens the element chooser portal with its list. The chosen entry comes back through
 * the callbacks handed to that portal, and its key is dispatched as the new locale. Nothing is
 * kept here: the boxes follow the store.
 */
import { localeNameFromCode } from '@meridane/core/i18n/languageNames';
import { ALLOWED_LOCALES } from '@meridane/core/i18n/locales';
import { getInterfaceLocale, getPreferedLocale, isUsingFallbackLocale } from '@meridane/core/i18n/selectors';
import { changeInterfaceLocale } from '@meridane/core/i18n/thunks';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { chooseLanguage } from '@meridane/core/sync/language';
import { StyleSheet } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { ChooserEntry } from '../../../components/modals/ElementChooserModal';
import { SelectBox } from '../../../components/selects/SelectBox';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import { Text } from '../../../components/text/Text';
import { languages } from '../../terms/languages';
import { Labelled, SettingsCard } from './parts';

/**
 * Worked out once, when the module loads, since the allowed locales are a constant. The list of
 * content languages is asked for at each render instead.
 */
const INTERFACE_LANGUAGES: readonly ChooserEntry[] = ALLOWED_LOCALES.map((key) => ({
  key,
  label: localeNameFromCode(key),
}));

interface LocalePickerProps {
  readonly langs: readonly ChooserEntry[];
  /**
   * The code of the present language, not its name: the box shows what `localeNameFromCode` makes
   * of it.
   */
  readonly locale: string;
  /**
   * Gets the whole entry; both callers take the locale code from its `key`.
   */
  readonly onConfirm: (entry: ChooserEntry) => void;
}

function LocalePicker({ langs, locale, onConfirm }: LocalePickerProps) {
  const dispatch = useAppDispatch();
  // Hides the portal by its name. It serves both as the way out without a choice and as the last
  // step of a choice.
  const onClose = () => dispatch(hidePortal(PORTALS.ELEMENT_CHOOSER));
  // The portal doesn't close from here by itself after a choice, so the picker first passes the
  // entry on and then hides the portal.
  const onChoose = (entry: ChooserEntry) => {
    onConfirm(entry);
    onClose();
  };
  return (
    <SelectBox
      text={localeNameFromCode(locale)}
      onPress={() => dispatch(showPortal(PORTALS.ELEMENT_CHOOSER, { data: langs, onChoose, onClose }))}
    />
  );
}

/** The language of the content; and, where the interface doesn't speak it, one for the interface. */
export function SettingsLanguage() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // An empty text stands in while no interface locale is known, so that the pickers below get a
  // string in any case.
  const interfaceLocale = useAppSelector(getInterfaceLocale) ?? '';
  // Without a preferred locale the box shows the language of the interface. With "fr" for the
  // interface and no preference, the content picker starts at "fr".
  const preferredLocale = useAppSelector(getPreferedLocale) ?? interfaceLocale;
  const isFallback = useAppSelector(isUsingFallbackLocale);
  return (
    <SettingsCard>
      <Labelled text={t('global-user:lang')}>
        <LocalePicker
          langs={languages()}
          locale={preferredLocale}
          onConfirm={({ key }) => dispatch(chooseLanguage(key))}
        />
      </Labelled>
      {isFallback && (
        <>
          <Text style={styles.apology}>{t('global-user:localeNotAvailableInInterface')}</Text>
          <Labelled text={t('global-user:fallbackLocale', { interfaceLocale })}>
            <LocalePicker
              langs={INTERFACE_LANGUAGES}
              locale={interfaceLocale}
              onConfirm={({ key }) =>
                dispatch(changeInterfaceLocale(key)).subscribe({ error: reportOwnFault })
              }
            />
          </Labelled>
        </>
      )}
    </SettingsCard>
  );
}

const styles = StyleSheet.create({ apology: { fontSize: 13, lineHeight: 18, color: MUTED_TEXT_COLOR } });
