import type { Design } from '@meridane/core/design/records';
import { StyleSheet, View } from 'react-native';
import { usePlayLoop } from '../../../components/drawings/progress';
import { WAIT_OTHER_ANSWER_ROUND, WaitOtherAnswerAnimation } from '../../../components/drawings/room';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';

export function WaitOtherAnswerAnim({ design: { mainColor } }: { readonly design: Design }) {
  const t = useTranslation();
  const progress = usePlayLoop(WAIT_OTHER_ANSWER_ROUND);
  return (
    <View style={styles.band}>
      <View style={[styles.badge, { backgroundColor: mainColor }]}>
        <WaitOtherAnswerAnimation progress={progress} size={75} />
      </View>
      <Announcement
        text={t('global-user:liveWaitingForOtherParticipantsToAnswer')}
        style={[styles.text, { color: mainColor }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    alignSelf: 'stretch',
    height: 80,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    backgroundColor: 'white',
  },
  badge: { width: 90, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  text: { flexShrink: 1, fontSize: 15, fontWeight: 'bold' },
});
