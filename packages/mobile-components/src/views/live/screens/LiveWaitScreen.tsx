/*
 * Keeps people company until a live lesson starts: a card with a looping animation, the number of
 * connected users, the start date, the lesson's title and the place. The live values are read from
 * the session by its id, while the title comes with the lesson. Values that have not arrived leave
 * their text out or shorten it, so the card can be drawn before the session is loaded. The
 * animation is sized by measuring the room that the texts leave.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { BORDER_COLOR, SECONDARY_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { usePlayLoop } from '../../../components/drawings/progress';
import { LIVE_WAIT_ROUND, LiveWaitAnimation } from '../../../components/drawings/room';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { UserSilhouetteIcon } from '../../../components/icons/UserSilhouetteIcon';
import { Text } from '../../../components/text/Text';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';
import { formatStart } from '../sessionTexts';

/** Before the first question. */
export function LiveWaitScreen({ sessionId, lesson }: LiveScreenProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  // Three narrow readings instead of one that gathers them: a selector that built an object would
  // return a new one at each call, even with nothing changed.
  const users = useLiveSession(sessionId, (session) => session?.resultData?.users);
  const startDate = useLiveSession(sessionId, (session) => session?.startDate);
  const location = useLiveSession(sessionId, (session) => session?.location);
  // Without a count, `trim` removes the space that would stand before the label. A count of 0 is
  // still shown, since `??` replaces null and undefined alone.
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <ElevatedCard elevation={3} style={[styles.card, { backgroundColor: mainColorText }]}>
        <Audience />
        <Text style={[styles.title, styles.centred, { color: mainColor }]}>
          {t('global-user:liveWillStartSoon')}
        </Text>
        <View style={styles.users}>
          <UserSilhouetteIcon style={styles.icon} />
          <Text style={styles.text}>
            {`${users ?? ''} ${t('global-user:liveConnectedUserNumber')}`.trim()}
          </Text>
        </View>
        <View style={styles.facts}>
          <Text style={[styles.small, styles.centred, styles.date]}>{formatStart(startDate, 'LLL')}</Text>
          <View style={styles.lesson}>
            <Text numberOfLines={3} style={[styles.title, { color: mainColor }]}>
              {lesson.title}
            </Text>
            <Fact label={t('global-user:liveLocationNameLabel')} value={location?.name} />
            <Fact label={t('global-user:liveRoomNameLabel')} value={location?.room} />
          </View>
        </View>
      </ElevatedCard>
    </View>
  );
}

/** Takes the height that the texts leave. */
function Audience() {
  const progress = usePlayLoop(LIVE_WAIT_ROUND);
  // Zero until the first layout reports the height, then it follows later changes such as a turned
  // phone. The measured box gets its height from `flex: 1` and hides what overflows, so the
  // drawing inside can't change the size it is drawn from.
  const [size, setSize] = useState(0);
  return (
    <View style={styles.audience} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout.height)}>
      <LiveWaitAnimation progress={progress} size={size} />
    </View>
  );
}

/**
 * A missing or empty value draws nothing, so no label is left without its text. A long name is cut
 * to one line to keep the card low.
 */
const Fact = ({ label, value }: { readonly label: string; readonly value: string | undefined }) =>
  !!value && <Text numberOfLines={1} style={styles.small}>{`${label}: ${value}`}</Text>;

/**
 * The card may grow to 400 high, and `audience` is its one flexible part, so longer texts make the
 * animation smaller. The lines around the facts are borders: the one above belongs to `facts`, the
 * one beside the date to `lesson`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, padding: 20, alignItems: 'center', justifyContent: 'center' },
  card: { flex: 1, maxWidth: 420, maxHeight: 400, borderRadius: 30, gap: 10 },
  audience: { flex: 1, overflow: 'hidden', alignItems: 'center' },
  title: { fontSize: 16, fontWeight: 'bold' },
  centred: { textAlign: 'center' },
  users: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { width: 25, height: 25 },
  text: { fontSize: 14, color: SECONDARY_TEXT_COLOR },
  small: { fontSize: 12, color: SECONDARY_TEXT_COLOR },
  facts: {
    paddingTop: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 1,
    borderColor: BORDER_COLOR,
  },
  date: { width: 100, paddingEnd: 8 },
  lesson: { flex: 1, paddingStart: 12, gap: 3, borderStartWidth: 1, borderColor: BORDER_COLOR },
});
