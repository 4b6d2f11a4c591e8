import { getPreferedLocale } from '@meridane/core/i18n/selectors';
import { getNotionScormIndexName } from '@meridane/core/lessons/content/notion';
import { getDisplayName } from '@meridane/core/users/account';
import { getUserId } from '@meridane/core/users/selectors';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useNoEdgeSwipe } from '../../../components/device/edgeSwipe';
import { useBackButton } from '../../../components/device/useBackButton';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { FullScreenWrapper } from '../FullScreenWrapper';
import type { PageProps } from '../pageProps';
import { useFullScreen } from '../turning';
import { CornerButton } from './CornerButton';
import { ExitIcon } from './ExitIcon';
import { ScormPackageLoader } from './ScormPackageLoader';
import { usePackageRun } from './usePackageRun';

/** A SCORM package over the whole screen, under the control that leads out of it. Only drawn while its page is active. */
export function ScormPlayer(props: PageProps) {
  const { lesson, notion, lessonActive, design } = props;
  const t = useTranslation();
  const locale = useAppSelector(getPreferedLocale);
  const alias = useAppSelector(getDisplayName);
  const student_id = useAppSelector(getUserId);
  const { pageRef, onMessage, onPressCloseScorm, scormCompleted, timesLeft } = usePackageRun(props);
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);
  const { showControls, notStandardized, closeButtonPosition } = notion.scormContent ?? {};
  useFullScreen(true);
  // A full screen that can be left is left first.
  useBackButton(isFullScreen && showControls ? undefined : onPressCloseScorm);
  useNoEdgeSwipe();

  return (
    <FullScreenWrapper
      canGoOutOfFullScreen={!!showControls}
      buttonSide={closeButtonPosition === 'bottomLeft' ? 'right' : 'left'}
    >
      <View style={styles.page}>
        <ScormPackageLoader
          // On a large screen the way on may lead nowhere else: the emptied package then starts again.
          key={timesLeft}
          {...{ notion, lessonActive, design, locale, student_id, alias, onMessage, pageRef }}
          lessonId={lesson._id}
          indexName={getNotionScormIndexName(notion) ?? ''}
        />
        {notStandardized && scormCompleted ? (
          <ActionButton
            text={t('global-user:lesson.chapter.button.continue')}
            textColor="white"
            bgColor={design.mainColor}
            onPress={onPressCloseScorm}
            btnStyle={styles.continue}
          />
        ) : (
          <CornerButton
            label={t('global-user:package.leave')}
            position={closeButtonPosition}
            Icon={ExitIcon}
            onPress={onPressCloseScorm}
          />
        )}
      </View>
    </FullScreenWrapper>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  continue: { position: 'absolute', top: 16, right: 16, minWidth: 105, borderWidth: 2, borderColor: 'white' },
});
