/*
 * Checks that the assembled sample content holds together: ids are unique within their kind,
 * references lead to existing records, and opinion quizzes hold only opinion questions. The
 * content is built once and flattened into lists that the tests share and only read. Failures show
 * the offending ids or names, because each check compares a list of offenders with an empty one.
 */
import { expect, test } from 'vitest';
import { COLLEAGUE } from './people';
import { sampleContent } from './sample';

const content = sampleContent();
const { people, lessons, runs, groups, tracks, categories } = content;
const chapters = lessons.flatMap((lesson) => lesson.chapters);
/**
 * A chapter may lack either quiz; an empty list in its place vanishes in flat.
 */
const quizzes = chapters.flatMap(({ entryQuizz, quizz }) => [entryQuizz ?? [], quizz ?? []].flat());
const questions = quizzes.flatMap((quiz) => quiz.questions);
const profiles = people.map(({ profile }) => profile);

const idsOf = (records: readonly { readonly _id: string }[]) => records.map(({ _id }) => _id);
/**
 * Gives the later occurrences only: a, b, a yields one a.
 */
const twice = (names: readonly string[]) => names.filter((name, index) => names.indexOf(name) !== index);

test('no two records share an id, no two accounts a login or a role', () => {
  // People have no _id of their own, so their profiles are checked in their place.
  const { people: _, ...kinds } = content;
  const pages = chapters.flatMap(({ contentPages }) => contentPages ?? []);
  for (const [kind, records] of Object.entries({ ...kinds, profiles, chapters, pages, questions })) {
    expect(twice(idsOf(records)), kind).toEqual([]);
  }
  expect(twice(people.map(({ login }) => login))).toEqual([]);
  // Many may share the colleague role, as it names no account.
  expect(twice(people.map(({ role }) => role).filter((role) => role !== COLLEAGUE))).toEqual([]);
});

// Each row holds a label, the ids referred to and the records that must contain them.
test.each([
  ['groups of people', people.flatMap((person) => [...person.groups, ...person.managedGroups]), groups],
  ['groups of lessons', lessons.flatMap((lesson) => lesson._accessingUserGroupIds), groups],
  ['tracks of lessons', lessons.flatMap((lesson) => lesson._accessingTrackIds ?? []), tracks],
  ['categories of lessons', lessons.flatMap((lesson) => lesson.categories ?? []), categories],
  ['lessons of runs', runs.map((run) => run._lessonId), lessons],
  ['people of runs', runs.map((run) => run._userId), profiles],
])('the %s exist', (_, named, records) => {
  const known = idsOf(records);
  expect(named.filter((id) => !known.includes(id))).toEqual([]);
});

test('surveys and self-evaluations ask for opinions', () => {
  // Played runs answer by the survey flag of the question, not by the type of the quiz; without
  // the flag a solution would be looked up.
  const asked = quizzes.filter(({ type }) => type === 'survey' || type === 'diagnostic');
  expect(asked.flatMap((quiz) => quiz.questions).filter(({ survey }) => !survey)).toEqual([]);
});
