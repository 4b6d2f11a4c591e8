import { type CodeMatch, matchesOfReads } from '@meridane/core/liveSessions/codes';
import { hideScanModal } from '@meridane/core/portals/scanModal';
import { CodeScanner } from '@meridane/platform/codeScanner';
import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Subject } from 'rxjs';
import { ConfirmCloseButton } from '../../components/buttons/ConfirmCloseButton';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { useAppDispatch } from '../../components/state/hooks';
import { goToStartLesson } from '../../navigation/actions';
import { goToLesson } from '../../navigation/lessonActions';
import { ScanOverlay } from './scan/ScanOverlay';
import { ScanResultCard } from './scan/ScanResultCard';

/** Reads the code of a lesson or of a live session, and leads there. */
export function ScanModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const [reads] = useState(() => new Subject<string>());
  const [match, setMatch] = useState<CodeMatch>();
  useEffect(() => {
    if (match) return;
    const reading = dispatch(matchesOfReads(reads)).subscribe(setMatch);
    return () => reading.unsubscribe();
  }, [dispatch, reads, match]);

  const closeScanner = () => dispatch(hideScanModal());
  const start = ({ lesson, liveSession }: CodeMatch) => {
    closeScanner();
    afterInteractions(() =>
      dispatch(
        liveSession ? goToLesson(lesson, { liveSessionId: liveSession._id }) : goToStartLesson(lesson),
      ),
    );
  };
  return (
    <ModalLayer label={t('global-user:search.searchByScan')} onBack={closeScanner} style={styles.layer}>
      <CodeScanner onBarCodeRead={(text) => reads.next(text)} fieldLabel={t('global-user:scan.typeCode')} />
      <ScanOverlay />
      <View style={styles.close}>
        <ConfirmCloseButton onPress={closeScanner} iconColor="white" iconStyle={styles.cross} />
      </View>
      {match && (
        <ScanResultCard
          {...match}
          design={design}
          onStartLesson={() => start(match)}
          onCancel={() => setMatch(undefined)}
        />
      )}
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  layer: { backgroundColor: '#1B1F24' },
  // The button has a padding of 5.
  close: { margin: 11, alignSelf: 'flex-start' },
  cross: { width: 20, height: 20 },
});
