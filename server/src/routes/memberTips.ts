/*
 * Lets members publish tips, lets those who lead groups accept or refuse them, and hands out
 * upload addresses for films. A tip that is sent passes the schema and the check for device
 * traces, gets its ids and validation status, and is then stored. Storing keeps two places in
 * step: the list of tips and the timeline, which holds a tip only while it is validated. Deleting
 * removes it from both. The cid identifies a tip across all authors, while _creatorId decides who
 * may change it.
 */
import { extname } from 'node:path';
import { type Static, Type } from '@sinclair/typebox';
import type { Question, Tip } from '../content/types';
import { acting, Refusal, route, WrongRequest } from '../route';
import { type Account, configurationsOf, type LearningState, newId } from '../state';
import { TIP_FILE } from '../uploads';
import { announceTip, withdrawTip } from './timeline';
import { withFigures } from './tips';

type Film = NonNullable<Tip['notion']['video']>[number];
type SentFilm = Film & {
  readonly videoMetaData?: { readonly timeline?: readonly { readonly duration?: number }[] };
};

/** What an author made: the server gives the ids. */
type SentPage = Omit<Tip['notion'], '_id' | 'quizz' | 'video'> & {
  readonly video?: readonly SentFilm[];
  readonly quizz?: { readonly questions?: readonly (Omit<Question, '_id'> & { readonly _id?: string })[] };
};

/**
 * Only the name inside notion is checked when a request arrives; Type.Unsafe gives the rest its
 * static type without testing it. A field declared as an optional Never makes the request fail if
 * it is present, whereas other unknown fields pass and are stored with the tip.
 */
const sentTip = Type.Object(
  {
    cid: Type.String({ minLength: 1 }),
    status: Type.Literal('completed'),
    _accessingUserGroupIds: Type.Optional(Type.Array(Type.String())),
    _categoryIds: Type.Optional(Type.Array(Type.String())),
    notion: Type.Unsafe<SentPage>(Type.Object({ name: Type.String({ minLength: 1 }) })),
    // The device's own.
    _canBePublished: Type.Optional(Type.Never()),
    localUpdatedAt: Type.Optional(Type.Never()),
  },
  { additionalProperties: true },
);

/** Names and files that mean something on the author's device alone. */
function refuseDeviceTraces(tip: Static<typeof sentTip>): void {
  // Searching the serialised tip finds a trace at any depth. Text typed by the author does not
  // match by accident, because quotes inside a string are escaped in JSON. Without a match the
  // empty array leaves trace undefined.
  const [trace] = /"localUrl":|"_id":"local-/.exec(JSON.stringify(tip)) ?? [];
  if (trace) throw new WrongRequest(`body: the tip still holds ${trace}`);
}

/** The real server makes a film of the cut, and measures it. Here there is none, nor one of an earlier cut: it plays part by part. */
function asCut(sent: SentFilm): Film {
  const { value: _earlierFilm, ...film } = sent;
  const timeline = film.videoMetaData?.timeline;
  // Without parts there is nothing to add up, so the film is returned as sent, with its value.
  if (!timeline?.length) return sent;
  // A part without a duration counts as 0: parts of 2000, none and 3000 give 5000.
  const duration = timeline.reduce((sum, part) => sum + (part.duration ?? 0), 0);
  return { ...film, videoMetaData: { ...film.videoMetaData, duration } };
}

/**
 * Passing undefined as _id triggers the default, so a new tip gets a fresh id and a known one
 * keeps its own. Questions that already have an id keep it too, and a quizz without questions gets
 * an empty list.
 */
const publish = ({ video, quizz, ...page }: SentPage, _id = newId()): Tip['notion'] => ({
  ...page,
  _id,
  ...(video && { video: video.map(asCut) }),
  ...(quizz && {
    quizz: { questions: (quizz.questions ?? []).map((each) => ({ ...each, _id: each._id ?? newId() })) },
  }),
});

const isLeader = ({ managedGroups }: Account) => managedGroups.length > 0;

function findTip({ content }: LearningState, cid: string | undefined): Tip {
  const tip = content.tips.find((each) => each.cid === cid);
  if (!tip) throw new Refusal(404);
  return tip;
}

/**
 * Every change of a tip's status must go through here, or the feed and the list would disagree.
 */
function store(state: LearningState, tip: Tip): void {
  const { content } = state;
  if (tip.validationStatus === 'validated') announceTip(state, tip);
  else withdrawTip(state, tip);
  const position = content.tips.findIndex(({ cid }) => cid === tip.cid);
  // A known tip is replaced where it stands. For a new one the start is the end of the list, where
  // there is nothing to delete, so the splice appends.
  content.tips.splice(position === -1 ? content.tips.length : position, 1, tip);
}

/** Those who lead people decide which tips everybody sees. */
const moderate = (verdict: 'publish' | 'unpublish', validationStatus: 'validated' | 'refused') =>
  route(
    'PUT',
    { path: `/member/tips/${verdict}/:cid`, query: acting, body: Type.Object({}) },
    ({ state, account, params }) => {
      // Checked before the lookup, so an account that leads nobody gets 403 even for a cid that
      // does not exist.
      if (!isLeader(account)) throw new Refusal(403);
      store(state, { ...findTip(state, params.cid), validationStatus, updatedAt: new Date().toISOString() });
      return {};
    },
  );

export const memberTipRoutes = [
  route('GET', { path: '/member/tips', query: acting }, ({ state, account }) =>
    state.content.tips
      .filter(({ _creatorId }) => _creatorId === account._id)
      .map((tip) => withFigures(state, tip, account)),
  ),
  route(
    'PUT',
    { path: '/member/tips/:cid', query: acting, body: sentTip },
    ({ state, account, params, body }) => {
      refuseDeviceTraces(body);
      const known = state.content.tips.find(({ cid }) => cid === body.cid);
      // The cid in the path must equal the one in the body, and a cid taken by another author is
      // refused instead of overwritten.
      if (params.cid !== body.cid || (known && known._creatorId !== account._id)) throw new Refusal(403);
      // Only the first configuration of the account counts; without one the tip is not moderated.
      const isModerated = configurationsOf(state, account)[0]?.design.tipsRequireValidation;
      // What was refused is looked at again, what was accepted is not.
      const before = known?.validationStatus;
      // A new tip waits only under moderation. A validated one stays validated when edited, a
      // refused one goes back to pending even without moderation, and a pending one is validated
      // by the next save if moderation is off.
      const mustWait = before === 'refused' || (isModerated && before !== 'validated');
      const now = new Date().toISOString();
      // The body is spread first so that the server's own fields win over any the device sent
      // under the same names, such as _id, _creatorId or validationStatus.
      const tip: Tip = {
        ...body,
        _id: known?._id ?? newId(),
        _accessingUserGroupIds: body._accessingUserGroupIds ?? [],
        _categoryIds: body._categoryIds ?? [],
        validationStatus: mustWait ? 'pending' : 'validated',
        notion: publish(body.notion, known?.notion._id),
        createdAt: known?.createdAt ?? now,
        updatedAt: now,
        _creatorId: account._id,
        author: { alias: account.profile.alias },
      };
      store(state, tip);
      return withFigures(state, tip, account);
    },
  ),
  moderate('publish', 'validated'),
  moderate('unpublish', 'refused'),
  route('DELETE', { path: '/member/tips/delete/:cid', query: acting }, ({ state, account, params }) => {
    const tip = findTip(state, params.cid);
    if (tip._creatorId !== account._id && !isLeader(account)) throw new Refusal(403);
    // The lookup by identity works because findTip returns the very object in the list, not a
    // copy.
    state.content.tips.splice(state.content.tips.indexOf(tip), 1);
    withdrawTip(state, tip);
    return {};
  }),
  route(
    'GET',
    {
      path: '/member/videos/signed-upload-request',
      query: { fileName: Type.String({ minLength: 1 }), mimeType: Type.String({ minLength: 1 }) },
    },
    ({ query, origin }) => {
      // Only the extension of the sent name survives: "a b.mp4" contributes ".mp4", and the new id
      // keeps two films of the same name apart.
      const url = `${origin}/uploads/${TIP_FILE}${newId()}${encodeURIComponent(extname(query.fileName))}`;
      return { signedRequest: `${url}?signature=${newId()}`, url };
    },
  ),
];
