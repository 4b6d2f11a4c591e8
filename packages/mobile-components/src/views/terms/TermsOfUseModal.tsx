/*
 * Lays the terms over the app in one of two modes. To be accepted, they stay until the profile in
 * the store holds a version that is new enough: Accept only sends the request, and the view
 * vanishes when hasAccepted turns true. Accept is locked until TermsCard reports the end of the
 * text and a version is known; Refuse dispatches leave instead. With readOnly, acceptance plays no
 * part and the caller's close ends the view. In both modes the language can be changed underneath,
 * unless that is hidden.
 */
import { localeNameFromCode } from '@meridane/core/i18n/languageNames';
import { getInterfaceLocale, getPreferedLocale } from '@meridane/core/i18n/selectors';
import { leave } from '@meridane/core/session/leaving';
import type { RootState } from '@meridane/core/state/rootState';
import { chooseLanguage } from '@meridane/core/sync/language';
import { acceptCgus } from '@meridane/core/users/thunks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/buttons/Button';
import { colors } from '../../components/design/colors';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useLowScreen } from '../../components/layout/useLowScreen';
import { ElementChooserModal } from '../../components/modals/ElementChooserModal';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { MemberLogo } from '../../components/pictures/MemberLogo';
import { SelectBox } from '../../components/selects/SelectBox';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { languages } from './languages';
import { TermsCard } from './TermsCard';

interface TermsOfUseModalProps {
  /** What Accept confirms. */
  readonly tosVersion?: number;
  /** To be read again, whatever was accepted. */
  readonly readOnly?: boolean;
  /**
   * Used in read-only mode alone, by the Close button and by going back. While acceptance is
   * pending, going back gets no handler.
   */
  readonly close?: () => void;
  readonly hideLanguageSwitch?: boolean;
}

/**
 * Either field is enough, and a newer version covers an older one: for tosVersion 3, an accepted 2
 * in one field and 3 in the other gives true. A missing field counts as 0. An unknown version, or
 * 0, is never accepted, so the view then stays up.
 */
const hasAccepted =
  (tosVersion: number | undefined) =>
  ({ userProfile: { acceptedCguVersion, acceptedTosVersion } }: RootState): boolean =>
    !!tosVersion &&
    ((acceptedCguVersion?.version ?? 0) >= tosVersion || (acceptedTosVersion ?? 0) >= tosVersion);

/** Covers the app with the terms of use, to be accepted once they have been read, or to be read again. */
export function TermsOfUseModal({
  tosVersion,
  readOnly = false,
  close,
  hideLanguageSwitch = false,
}: TermsOfUseModalProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const isAccepted = useAppSelector(hasAccepted(tosVersion));
  // This locale is the card's key, so a change builds the card anew and reading starts at the top
  // of the new text. The box under the card names the interface locale instead.
  const preferredLocale = useAppSelector(getPreferedLocale);
  const interfaceLocale = useAppSelector(getInterfaceLocale);
  // Kept above the keyed card, so it outlives a change of language.
  const [isRead, setIsRead] = useState(false);
  const [isChoosing, setIsChoosing] = useState(false);
  const isLow = useLowScreen();
  // Has to follow the hooks. This is also how the view closes after Accept; nothing else takes it
  // away in that mode.
  if (isAccepted && !readOnly) return null;

  // The profile may come before the version that there is to accept.
  const canAccept = isRead && !!tosVersion;
  // The check also narrows the type for acceptCgus. The outcome is not handled here: an error is
  // dropped without a message, and whether the view goes depends on the profile alone.
  const accept = () => {
    if (tosVersion) dispatch(acceptCgus(tosVersion)).subscribe({ error: () => undefined });
  };
  return (
    <>
      <ModalLayer label={t('global-user:cguLink')} onBack={readOnly ? close : undefined} style={styles.layer}>
        {!isLow && (
          <View style={styles.logo}>
            <MemberLogo />
          </View>
        )}
        <View style={[styles.card, isLow && styles.low, ELEVATION_STYLES.lvl4]}>
          <TermsCard key={preferredLocale} isRead={isRead} onRead={() => setIsRead(true)} />
          <View style={styles.buttons}>
            {readOnly ? (
              <Button
                label={t('global-user:close')}
                onPress={close}
                bgColor={colors.danger}
                textColor="white"
              />
            ) : (
              <>
                <Button
                  label={t('global-user:refuse')}
                  onPress={() => dispatch(leave())}
                  bgColor={colors.danger}
                  textColor="white"
                />
                <Button
                  label={t('global-user:accept')}
                  onPress={accept}
                  disabled={!canAccept}
                  bgColor={canAccept ? colors.positive : '#ccc'}
                  textColor="white"
                  customStyle={styles.solid}
                />
              </>
            )}
          </View>
        </View>
        {!hideLanguageSwitch && (
          <View style={isLow ? styles.low : styles.language}>
            <SelectBox text={localeNameFromCode(interfaceLocale ?? '')} onPress={() => setIsChoosing(true)} />
          </View>
        )}
      </ModalLayer>
      {isChoosing && (
        <ElementChooserModal
          data={languages()}
          onClose={() => setIsChoosing(false)}
          onChoose={({ key }) => {
            // The chooser closes at once and does not wait for the language to change.
            setIsChoosing(false);
            dispatch(chooseLanguage(key));
          }}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', backgroundColor: '#dfe4e8' },
  logo: { width: '60%', maxWidth: 300, height: '20%', paddingVertical: 24 },
  card: {
    flexShrink: 1,
    width: '90%',
    maxWidth: 650,
    height: 400,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 16, padding: 12 },
  solid: { opacity: 1 },
  language: { marginVertical: 24 },
  /** The text gets the height of a phone on its side. */
  low: { marginVertical: 8 },
});
