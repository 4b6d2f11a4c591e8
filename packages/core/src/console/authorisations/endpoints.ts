/*
 * Builds the requests that list, save and withdraw authorisations. The thunks pass what these
 * builders return to `requestThunk` together with an action type. Granting and changing both go
 * through `save`, so they share one address and differ in their bodies. The four families of
 * rights travel as a tuple, whose order has to match in builders and thunks.
 */
import { type EndpointOptions, path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Identified, Maybe } from '../ids';
import type {
  AnimationRights,
  DiffusionRights,
  EditionRights,
  GivenAuthorisation,
  StatisticsRights,
} from '../rights/records';

/** The four families in the order in which builders and thunks take them. */
export type RightsArguments = [
  diffusionRights: DiffusionRights,
  editionRights: EditionRights,
  animationRights: AnimationRights,
  statisticsRights: StatisticsRights,
];

type List = readonly GivenAuthorisation[];

export const fetchAuthorisations = () => memberEndpoint<List>('GET', path`member/authorisations`);

export const fetchAuthorisationsForGroup = ({ _id }: Identified) =>
  memberEndpoint<List>('GET', path`member/creator-groups/${_id}/authorisations`);

export const fetchAuthorisationsForGroupAndChildren = () =>
  memberEndpoint<List>('GET', path`member/creator-groups/authorisations`);

/** Creating and changing are one request: the body's `authId` tells them apart. */
const save = (options: EndpointOptions) =>
  memberEndpoint<GivenAuthorisation>('POST', path`member/authorisations`, options);

/**
 * The null `authId` marks the request as a grant. `sendEmail` goes into the query only when it is
 * true: false becomes undefined, and the parameter is then missing from the query that the server
 * receives.
 */
export const addDeputyAutorisation = (
  email: string,
  connectionMode: string,
  type: string,
  parentGroup: Maybe<string>,
  ...[diffusionRights, editionRights, animationRights, statisticsRights, authId, sendEmail]: [
    ...RightsArguments,
    authId: null,
    sendEmail?: boolean,
  ]
) =>
  save({
    query: { sendEmail: sendEmail || undefined },
    json: {
      email,
      connectionMode,
      type,
      parentGroup,
      diffusionRights,
      editionRights,
      animationRights,
      statisticsRights,
      authId,
    },
  });

/**
 * Takes an existing `authId` and, unlike a grant, sends no `connectionMode`.
 */
export const updateDeputyAutorisation = (
  email: string,
  type: string,
  parentGroup: Maybe<string>,
  ...[diffusionRights, editionRights, animationRights, statisticsRights, authId]: [
    ...RightsArguments,
    authId: string,
  ]
) =>
  save({
    json: {
      email,
      type,
      parentGroup,
      diffusionRights,
      editionRights,
      animationRights,
      statisticsRights,
      authId,
    },
  });

/**
 * A null, undefined or empty parent group becomes undefined in the query.
 */
export const removeAuthorisation = (authId: string, parentGroupId?: Maybe<string>) =>
  memberEndpoint('DELETE', path`member/authorisations/${authId}`, {
    query: { parentGroupId: parentGroupId || undefined },
  });
