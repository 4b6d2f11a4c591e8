import { selectBattlesForLesson } from '@meridane/core/battles/selectors';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { afterInteractions } from '@meridane/platform/interactions';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RingImage } from '../../../components/icons/RingImage';
import { UserSilhouetteIcon } from '../../../components/icons/UserSilhouetteIcon';
import { Unreachable } from '../../../components/layout/Unreachable';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { QuestionMarkIcon } from '../parts/icons';
import { lighter } from '../parts/look';
import { BattleInProgressButton, CHOICE_HEIGHT, OpponentChoiceButton } from './buttons';
import { LessonBattlesList } from './LessonBattlesList';
import { OpponentSearchOverlay } from './OpponentSearchOverlay';
import { useRandomOpponent } from './useRandomOpponent';

interface OpponentFinderProps {
  readonly lessonId: string;
  readonly onBattleSelected: (battleId: string) => void;
  /** The same function for the finder's life. */
  readonly onUserSelected: (user: LessonUser) => void;
}

export function OpponentFinder({ lessonId, onBattleSelected, onUserSelected }: OpponentFinderProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const battles = useAppSelector((state) => selectBattlesForLesson(state, { _id: lessonId }));
  const count = Object.keys(battles).length;
  const { randomUser, usersLoading, takeAnswer } = useRandomOpponent(lessonId);
  const [view, setView] = useState<'choice' | 'search' | 'battles'>('choice');
  const backToChoice = () => setView('choice');

  // The search and its keyboard go first.
  const [found, setFound] = useState<LessonUser>();
  useEffect(() => {
    if (found) return afterInteractions(() => onUserSelected(found), 125);
  }, [found, onUserSelected]);
  const pick = (user: LessonUser) => {
    backToChoice();
    setFound(user);
  };

  if (view === 'battles' && count > 0)
    return <LessonBattlesList lessonId={lessonId} onBattlePress={onBattleSelected} onClose={backToChoice} />;
  return (
    <View style={[styles.all, { backgroundColor: lighter(mainColor) }]}>
      <Unreachable when={view === 'search'}>
        <ScrollView
          bounces={false}
          style={view === 'search' && styles.faded}
          contentContainerStyle={styles.column}
        >
          {count > 0 && (
            <BattleInProgressButton nbrOfBattlesInProgress={count} onPress={() => setView('battles')} />
          )}
          <View style={styles.choice}>
            <RingImage style={styles.ring} />
            <Text style={[styles.title, { color: mainColorText }]}>
              {t('global-user:lesson.battle.findOpponent.part1')}
            </Text>
            <Text style={[styles.title, { color: mainColor }]}>
              {t('global-user:lesson.battle.findOpponent.part2')}
            </Text>
            {randomUser && (
              <OpponentChoiceButton
                label={t('global-user:lesson.battle.findOpponent.random')}
                Icon={QuestionMarkIcon}
                onPress={() => onUserSelected(randomUser)}
              />
            )}
            {!randomUser && usersLoading && (
              <Text style={[styles.loading, { color: mainColorText }]}>
                {t('global-user:lesson.battle.findOpponent.loading')}
              </Text>
            )}
            <OpponentChoiceButton
              label={t('global-user:lesson.battle.findOpponent.byName')}
              Icon={UserSilhouetteIcon}
              onPress={() => setView('search')}
            />
          </View>
        </ScrollView>
      </Unreachable>
      {view === 'search' && (
        <OpponentSearchOverlay
          lessonId={lessonId}
          selectOpponent={pick}
          onAnswer={takeAnswer}
          onClose={backToChoice}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  /** Or its words would show through the names that were found. */
  faded: { opacity: 0.15 },
  column: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 20, paddingVertical: 16 },
  choice: { flexGrow: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  ring: { width: 106, height: 106, marginVertical: 10 },
  title: { fontSize: 24, fontWeight: 'bold', textAlign: 'center' },
  /** As high as the button that takes its place: nothing moves under the finger. */
  loading: { height: CHOICE_HEIGHT, paddingTop: 32, fontSize: 16 },
});
