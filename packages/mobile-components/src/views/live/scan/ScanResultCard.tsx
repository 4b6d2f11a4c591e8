/*
 * Shows the lesson that a scanned code led to, with a button to start it and one to cancel. A
 * lesson that is not yet active first plays an unlocking animation, whose end swaps in the preview
 * picture. With a live session the heading changes, and its place and start are listed under the
 * title. The start button does not wait for the animation.
 */
import type { Design } from '@meridane/core/design/records';
import type { CodeMatch } from '@meridane/core/liveSessions/codes';
import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { usePlayOnce } from '../../../components/drawings/progress';
import { UNLOCK_DURATION, UnlockAnimation } from '../../../components/drawings/unlock';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonPreviewImage } from '../../../components/lessons/LessonPreviewImage';
import { ModalLayer } from '../../../components/modals/ModalLayer';
import { Overlay } from '../../../components/modals/Overlay';
import { Text } from '../../../components/text/Text';
import { formatStart } from '../sessionTexts';

interface ScanResultCardProps extends CodeMatch {
  readonly design: Design;
  readonly onStartLesson: () => void;
  readonly onCancel: () => void;
}

/** What a code has opened. */
export function ScanResultCard({
  lesson,
  liveSession,
  design,
  onStartLesson,
  onCancel,
}: ScanResultCardProps) {
  const t = useTranslation();
  // Read from the lesson on mount only. An active lesson shows its picture at once; for others
  // just the end of the animation sets this, whatever the lesson prop does later.
  const [isUnlocked, setUnlocked] = useState(!!lesson.lessonActive);
  const heading = t(liveSession ? 'global-user:scan.unlockLive' : 'global-user:scan.unlock');
  // Empty parts are filtered out, so a session without a place shows its date alone, with no blank
  // line above it.
  const details = [liveSession?.location?.name, formatStart(liveSession?.startDate, 'LLL')].filter(Boolean);
  return (
    <ModalLayer label={heading} onBack={onCancel} style={styles.layer}>
      <Overlay />
      <ScrollView style={styles.box} contentContainerStyle={styles.content}>
        <View style={styles.zone}>
          {isUnlocked ? (
            <LessonPreviewImage lesson={lesson} style={styles.picture} />
          ) : (
            <Unlocking onEnd={() => setUnlocked(true)} />
          )}
        </View>
        <Text style={styles.text}>{heading}</Text>
        <Text style={[styles.text, styles.title, { color: design.mainColor }]}>{lesson.title}</Text>
        {details.length > 0 && <Text style={styles.text}>{details.join('\n')}</Text>}
        <ActionButton
          text={t('global-user:lesson.startPage.standard.start')}
          onPress={onStartLesson}
          bgColor={design.mainColor}
          textColor={design.secondaryColorText}
          btnStyle={[styles.button, styles.start]}
        />
        <ActionButton
          text={t('global-user:cancel')}
          onPress={onCancel}
          bgColor="grey"
          textColor="white"
          btnStyle={styles.button}
        />
      </ScrollView>
    </ModalLayer>
  );
}

/**
 * Divides the duration, so the animation runs 1.25 times as long: 2000 would become 2500.
 */
const SPEED = 0.8;

function Unlocking({ onEnd }: { readonly onEnd: () => void }) {
  const [isPlaying, setPlaying] = useState(false);
  // Playing starts once interactions are over, so the opening of the card does not compete with
  // it. What afterInteractions returns serves as the effect's cleanup.
  useEffect(() => afterInteractions(() => setPlaying(true)), []);
  const progress = usePlayOnce(UNLOCK_DURATION / SPEED, { isPlaying, onEnd });
  return <UnlockAnimation progress={progress} size={200} />;
}

/**
 * The zone is as high as the animation, 200, so the text below stays put when the picture of 120
 * replaces it. The box does not grow, which lets a short card stay as small as its content.
 */
const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center' },
  box: { flexGrow: 0, width: '100%', maxWidth: 600, maxHeight: 600, backgroundColor: 'white' },
  content: { padding: 20, paddingBottom: 28, alignItems: 'center', gap: 10 },
  zone: { height: 200, justifyContent: 'center' },
  picture: { flexGrow: 0, width: 120, height: 120, borderRadius: 8 },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: TEXT_COLOR },
  title: { fontSize: 18, fontWeight: 'bold' },
  button: { width: 250, height: 46 },
  start: { marginTop: 14 },
});
