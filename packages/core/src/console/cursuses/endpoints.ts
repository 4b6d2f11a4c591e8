/*
 * Describes the requests for cursuses and for the classes inside them. Class requests are nested
 * under the path of their cursus, so they need its id as well as the data or id of the class.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { Draft, Identified, Opaque } from '../ids';

/** A curriculum. */
export type Cursus = Opaque;
export type CursusClass = Opaque;

export const fetchCursuses = () => memberEndpoint<readonly Cursus[]>('GET', path`member/cursuses`);
export const fetchCursus = (cursusId: string) =>
  memberEndpoint<Cursus>('GET', path`member/cursuses/${cursusId}`);
export const createCursus = (cursus: Draft<Cursus>) =>
  memberEndpoint<Cursus>('POST', path`member/cursuses`, { json: cursus });
export const updateCursus = (cursus: Cursus) =>
  memberEndpoint<Cursus>('PUT', path`member/cursuses/${cursus._id}`, { json: cursus });
export const removeCursus = ({ _id }: Identified) => memberEndpoint('DELETE', path`member/cursuses/${_id}`);

/**
 * The draft goes in as the body; the created class comes back typed as a full record, with the id
 * that updating and removing it require.
 */
export const createCursusClass = ({ _id }: Identified, cursusClass: Draft<CursusClass>) =>
  memberEndpoint<CursusClass>('POST', path`member/cursuses/${_id}/cursus-classes/`, { json: cursusClass });

/**
 * The path takes two ids: the cursus's from the first argument, the class's from the record that
 * is also sent as the body.
 */
export const updateCursusClass = ({ _id }: Identified, cursusClass: CursusClass) =>
  memberEndpoint<CursusClass>('PUT', path`member/cursuses/${_id}/cursus-classes/${cursusClass._id}`, {
    json: cursusClass,
  });

export const removeCursusClass = ({ _id }: Identified, cursusClass: Identified) =>
  memberEndpoint('DELETE', path`member/cursuses/${_id}/cursus-classes/${cursusClass._id}`);
