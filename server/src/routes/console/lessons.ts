/*
 * Serves the console's lessons: lists, catalogues, saving, cloning, importing, adding questions
 * and the history of versions. Whatever writes a lesson's content goes through save, which fills
 * in missing ids, raises the version, stores the lesson and keeps that state in savedVersions. The
 * history routes read from there. Accepting a lesson changes its status directly in the table and
 * so makes no new version.
 */
import { Type } from '@sinclair/typebox';
import type { Stored } from '../../content/member';
import { isMeantBy } from '../../names';
import { Refusal, WrongRequest } from '../../route';
import { changedSince, newId } from '../../state';
import { type Member, memberRoute, onlineSince, userOf } from './member';
import { named, newRecord, storedRecord, textsIn } from './table';
import { groupsOfUser } from './userGroups';

/** The lists whose records get their ids at a save. */
const IDENTIFIED = new Set(['chapters', 'contentPages', 'slideshow', 'questions']);

/**
 * Walks the whole lesson and returns a copy. Items of an array are visited under the array's own
 * field name, which is how an object knows that it sits in one of the identified lists.
 */
function withIds(value: unknown, field = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => withIds(item, field));
  if (typeof value !== 'object' || value === null) return value;
  // Applies at any depth, not just in the identified lists. A missing _id reads as "undefined"
  // here and passes.
  if (String(Reflect.get(value, '_id')).includes('local-'))
    throw new WrongRequest(`body: a local _id in ${field}`);
  const fields = Object.entries(value).map(([name, inner]) => [name, withIds(inner, name)]);
  // The new id comes first, so one that the item already has wins: in chapters, { name: 'A' } gets
  // an id, while { _id: 'c1', name: 'A' } keeps c1.
  return { ...(IDENTIFIED.has(field) && { _id: newId() }), ...Object.fromEntries(fields) };
}

/**
 * Without an _id this makes a new lesson, which is how a clone parts from its original; with one
 * it overwrites that lesson. The _id and version are set last, so those inside the given lesson do
 * not count.
 */
function save(member: Member, lesson: object, _id = newId()): Stored {
  // A lesson that is new or has no version counts as 1, so its first save gets 2; one at version 4
  // gets 5.
  const version = Number(member.lessons.all().find((each) => each._id === _id)?.version ?? 1) + 1;
  const saved = member.lessons.put({ ...Object(withIds(lesson)), _id, version });
  member.savedVersions.push(saved);
  return saved;
}

/**
 * Lists what save has pushed, oldest first. A lesson that was never saved here has no versions,
 * although it exists.
 */
const versionsOf = (member: Member, id: string | undefined) =>
  member.savedVersions.filter(({ _id }) => _id === member.lessons.get(id)._id);

const online = { status: onlineSince.status };
const lessonFields = {
  status: Type.Optional(Type.String()),
  chapters: Type.Optional(Type.Array(Type.Object({ name: Type.String() }))),
};

/**
 * Unlike the plain list, a catalogue leaves out drafts. The extra fields are laid over copies for
 * the answer and are not stored.
 */
const catalogRoute = (path: string, more: object) =>
  memberRoute(
    'GET',
    { path, query: { ...online, search: Type.Optional(Type.String()) } },
    ({ member, query }) =>
      member.lessons
        .all()
        .filter(({ status, title }) => status === 'online' && isMeantBy(String(title), query.search ?? ''))
        .map((lesson) => ({ ...lesson, ...more })),
  );

const addedQuestion = Type.Object({
  chapter: Type.Integer(),
  quizzType: Type.Union([Type.Literal('entryQuizz'), Type.Literal('quizz')]),
  question: Type.Object({}),
});

export const lessonRoutes = [
  // The console always asks for "online", and gets its drafts too.
  memberRoute('GET', { path: '/member/lessons/:size/:page', query: onlineSince }, ({ member, query }) =>
    changedSince(member.lessons.all(), query.since),
  ),
  memberRoute('GET', { path: '/member/lessons/:id' }, ({ member, params }) => member.lessons.get(params.id)),
  catalogRoute('/member/lessons/catalog', {}),
  catalogRoute('/member/lessons/catalog-hierarchie', { department: 'Head office' }),

  memberRoute('GET', { path: '/member/users/:id/lessons' }, ({ member, state, params }) => {
    // The way leads from the user to their groups, from these to the tracks open to them, and from
    // the tracks to the lessons. An unknown user is a 404, while one without groups gets an empty
    // list.
    const groupIds = groupsOfUser(member, userOf(state, params.id)._id).map(({ _id }) => _id);
    const trackIds = member.tracks
      .all()
      .flatMap(({ _id, _userGroupIds }) =>
        textsIn(_userGroupIds).some((id) => groupIds.includes(id)) ? _id : [],
      );
    return member.lessons
      .all()
      .filter(({ _accessingTrackIds }) => textsIn(_accessingTrackIds).some((id) => trackIds.includes(id)));
  }),

  memberRoute('POST', { path: '/member/lessons/', body: newRecord(lessonFields) }, ({ member, body }) =>
    save(member, body),
  ),
  memberRoute(
    'PUT',
    { path: '/member/lessons/:id', body: storedRecord(lessonFields) },
    ({ member, params, body }) => save(member, named(params.id, body), member.lessons.get(params.id)._id),
  ),
  memberRoute('POST', { path: '/member/lessons/:id/clone' }, ({ member, params }) =>
    save(member, { ...member.lessons.get(params.id), status: 'draft' }),
  ),
  memberRoute('POST', { path: '/member/lessons/:id/accept' }, ({ member, params }) =>
    member.lessons.change(params.id, { status: 'online', requireOwnerValidation: false }),
  ),

  // The file's name becomes the title, its text the only chapter.
  memberRoute(
    'POST',
    {
      path: '/member/lessons/import',
      multipart: true,
      body: Type.Object({ file: Type.Object({ name: Type.String(), text: Type.String() }) }),
    },
    ({ member, body: { file } }) =>
      save(member, {
        title: file.name,
        status: 'draft',
        chapters: [{ type: 'standard', content: file.text }],
      }),
  ),

  memberRoute(
    'PUT',
    { path: '/member/lessons/:id/add-question', body: addedQuestion },
    ({ member, params, body }) => {
      // The stored object is also the one held in savedVersions, so adding to it in place would
      // rewrite an old version.
      const lesson = structuredClone(member.lessons.get(params.id));
      // The chapter is a position counted from 0. With two chapters, 2 or -1 finds nothing and
      // ends in the 404 below.
      const chapter = Array.isArray(lesson.chapters) ? lesson.chapters[body.chapter] : undefined;
      if (!chapter) throw new Refusal(404);
      const quiz = chapter[body.quizzType];
      // A chapter without this quiz gets one that holds just the new question. Other fields of an
      // existing quiz stay, and the new question goes last.
      chapter[body.quizzType] = {
        ...quiz,
        questions: [...(quiz?.questions ?? []), { ...body.question, _id: newId() }],
      };
      // Passing the _id makes this a new version of the same lesson instead of a new lesson.
      return save(member, lesson, lesson._id);
    },
  ),

  memberRoute('GET', { path: '/member/lessons/:id/history', query: online }, ({ member, params }) =>
    versionsOf(member, params.id).map(({ version, lastUpdate }) => ({ version, updatedAt: lastUpdate })),
  ),
  memberRoute(
    'GET',
    { path: '/member/lessons/:id/history/versions/:version', query: online },
    ({ member, params }) => {
      // The stored version is a number and the one in the path is text, hence the conversion.
      const lesson = versionsOf(member, params.id).find(({ version }) => String(version) === params.version);
      if (!lesson) throw new Refusal(404);
      return lesson;
    },
  ),

  memberRoute(
    'POST',
    { path: '/member/lessons/web-content-metadata', body: Type.Object({ webContentUrl: Type.String() }) },
    ({ body }) => ({
      isSecure: body.webContentUrl.startsWith('https:'),
      xframeOptionsAllowed: true,
    }),
  ),
];
