/*
 * Draws the sample questions twice over: as questions to be answered, and as the feedback that
 * follows an answer. Both families go through bySample, which asks for the states of each sample
 * and puts every state on a phone-sized Screen with its own test id. Playable and Room hold the
 * state that a lesson or a live session would otherwise supply, so answers can be given and given
 * again without a store.
 */
import type { Design } from '@meridane/core/design/records';
import type { LiveAnswerStats } from '@meridane/core/liveSessions/records';
import { NO_REPLY } from '@meridane/core/quizzes/answers';
import type { AnswerValue, QuestionRecord } from '@meridane/core/quizzes/records';
import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { QuestionFeedback } from '../quizz/QuestionFeedback';
import { QuestionView } from '../quizz/QuestionView';
import type { Family, States } from './family';
import { QUESTIONS, type QuestionSample, WITHOUT_PICTURES, withLongTexts } from './questionSamples';

interface Shown {
  readonly question: QuestionRecord;
  readonly design: Design;
}

/** A small phone, or more where the cards' margins grow with the window. */
function Screen({ name, children }: { readonly name: string; readonly children: ReactNode }) {
  const { width } = useWindowDimensions();
  // A window 400 wide has margins of 40, which gives min(308, 340) = 308 by 560. At 1000 the
  // margins are 100 and the screen is min(908, 400) = 400 by 650.
  const margins = 0.1 * width;
  return (
    <View testID={name} style={{ width: Math.min(width - 92, 300 + margins), height: 500 + 1.5 * margins }}>
      {children}
    </View>
  );
}

/**
 * The id matches the one that sample gives to its questions, so the answer belongs to whichever of
 * them is shown.
 */
const answerOf = (values: readonly AnswerValue[]) => ({ _questionId: 'question', values });

/** A question that can be answered; "Next" brings it back. */
function Playable({ question, design }: Shown) {
  // Filled by onValidate and handed back through lessonActive, so the view sees its own answer as
  // a recorded one. An empty list means not answered yet.
  const [values, setValues] = useState<readonly AnswerValue[]>([]);
  const [round, setRound] = useState(0);
  const again = () => {
    setValues([]);
    // The round is the key of QuestionView, so a new number mounts a fresh one. Clearing the
    // values alone would leave whatever state the view keeps inside.
    setRound(round + 1);
  };
  return (
    <QuestionView
      key={round}
      isDisplayOnly
      isActiveIndex
      question={question}
      questions={[question, question]}
      quizz={{ lifeNumber: 3 }}
      livesLeft={2}
      design={design}
      lessonActive={{ _lessonId: 'lesson', answers: [answerOf(values)] }}
      onValidate={(_, given) => setValues(given)}
      onNext={again}
    />
  );
}

/**
 * Control and state together form the test id, as in "timer: 20 seconds". Renaming either one
 * changes the id.
 */
const onScreens = (control: string, states: States): States =>
  Object.fromEntries(
    Object.entries(states).map(([state, shown]) => [
      state,
      <Screen key={state} name={`${control}: ${state}`}>
        {shown}
      </Screen>,
    ]),
  );

/**
 * Calls statesOf once per sample and uses the sample's key as the control name, so "truefalse"
 * with the state "open" gets the id "truefalse: open".
 */
const bySample = (statesOf: (sample: QuestionSample) => States) =>
  Object.fromEntries(
    Object.entries(QUESTIONS).map(([name, sample]) => [name, onScreens(name, statesOf(sample))]),
  );

export const questions: Family = {
  title: 'Questions',
  // Besides the regular samples there are reduced ones: a question with only its _id and type, and
  // one whose type is undefined. They show what the view does when fields are absent.
  controls: (design) => ({
    ...bySample(({ question }) => ({
      open: <Playable question={question} design={design} />,
      'long texts': <Playable question={withLongTexts(question)} design={design} />,
      'nothing but its type': (
        <Playable question={{ _id: question._id, type: question.type }} design={design} />
      ),
    })),
    'Of no known type, without its pictures': onScreens('odd', {
      type: <Playable question={{ ...QUESTIONS.simple.question, type: undefined }} design={design} />,
      pictures: <Playable question={WITHOUT_PICTURES} design={design} />,
    }),
    QuestionTimerBar: onScreens('timer', {
      '20 seconds': (
        <Playable question={{ ...QUESTIONS.simple.question, maxDelay: 20_000 }} design={design} />
      ),
    }),
  }),
};

/** A room of four, until more of it answer. */
function Room({ question, design }: Shown) {
  // Counts the wrong answers added by the button, on top of the four people who have already
  // replied.
  const [late, setLate] = useState(0);
  // Takes the first good choice: 0 for "simple" and 1 for "truefalse". Without a good choice this
  // would be NaN, so each question given to a Room needs one.
  const right = Number(question.choices?.find(({ good }) => good)?.value);
  // The figures have to agree: with two late answers there are 6 participants, 3 right and 3
  // wrong. The wrong ones go to 1 - right, which turns 0 into 1 and 1 into 0, so the right value
  // must be one of these two.
  const questionStats: LiveAnswerStats = {
    _questionId: 'question',
    nbParticipants: 4 + late,
    nbCorrectAnswers: 3,
    nbIncorrectAnswers: 1 + late,
    values: [
      { val: right, nb: 3 },
      { val: 1 - right, nb: 1 + late },
    ],
  };
  // The card takes the height that the button leaves over, within the fixed height of the Screen.
  return (
    <>
      <View style={{ flex: 1 }}>
        <QuestionFeedback isLive question={question} design={design} questionStats={questionStats} />
      </View>
      <ActionButton text="Another wrong answer" onPress={() => setLate(late + 1)} />
    </>
  );
}

export const feedback: Family = {
  title: 'Feedback on answers',
  controls: (design) => {
    const card = (question: QuestionRecord, values: readonly AnswerValue[]) => (
      <QuestionFeedback question={question} answer={answerOf(values)} design={design} />
    );
    const { simple, multiple, truefalse } = QUESTIONS;
    // Only the question of each entry is read below, which is why the survey can do without a list
    // of right answers.
    const inRooms = {
      simple,
      multiple,
      truefalse,
      survey: { question: { ...simple.question, survey: true } },
    };
    // NO_REPLY serves as the wrong answer for each type, so no sample has to name one. The neutral
    // card also sets the explanation to undefined, since sample would otherwise have supplied its
    // default.
    return {
      ...bySample(({ question, right }) => ({
        right: card(question, right),
        wrong: card(question, NO_REPLY),
        neutral: card({ ...question, survey: true, explanation: undefined }, right),
        'nothing but its type': card({ type: question.type }, right),
        'long texts': card(withLongTexts(question), right),
      })),
      "With a room's answers": onScreens(
        'live',
        Object.fromEntries(
          Object.entries(inRooms).map(([name, { question }]) => [
            name,
            <Room key={name} question={question} design={design} />,
          ]),
        ),
      ),
    };
  },
};
