/*
 * Keeps the member's cursuses and the classes inside them. A cursus is a record of the member's
 * table, whereas its classes are a plain list in one of its fields. The class routes go through
 * editClasses, which lends that list the methods of a table and then writes it back.
 */
import { Type } from '@sinclair/typebox';
import type { Stored } from '../../content/member';
import { type Member, memberRoute } from './member';
import { newRecord, storedRecord, Table } from './table';

const withName = { name: Type.String({ minLength: 1 }) };

/** A cursus holds its classes. */
function editClasses(member: Member, cursusId: string | undefined, edit: (classes: Table) => Stored): Stored {
  // An unknown cursus ends here with a 404, before any class is touched.
  const { cursusClasses } = member.cursuses.get(cursusId);
  // A cursus without a list of classes starts with an empty one. The table has a map of its own,
  // so the stored list stays as it is until the write below.
  const classes = new Table(Array.isArray(cursusClasses) ? cursusClasses : []);
  const edited = edit(classes);
  // This comes after the edit, so an edit that throws, for example on an unknown class, leaves the
  // cursus unchanged. It also renews the lastUpdate of the cursus.
  member.cursuses.change(cursusId, { cursusClasses: classes.all() });
  return edited;
}

export const cursusRoutes = [
  memberRoute('GET', { path: '/member/cursuses' }, ({ member }) => member.cursuses.all()),
  memberRoute('GET', { path: '/member/cursuses/:id' }, ({ member, params }) =>
    member.cursuses.get(params.id),
  ),
  memberRoute('POST', { path: '/member/cursuses', body: newRecord(withName) }, ({ member, body }) =>
    member.cursuses.add(body),
  ),
  memberRoute(
    'PUT',
    { path: '/member/cursuses/:id', body: storedRecord(withName) },
    ({ member, params, body }) => member.cursuses.replace(params.id, body),
  ),
  memberRoute('DELETE', { path: '/member/cursuses/:id' }, ({ member, params }) =>
    member.cursuses.remove(params.id),
  ),

  memberRoute(
    'POST',
    { path: '/member/cursuses/:id/cursus-classes/', body: newRecord(withName) },
    ({ member, params, body }) => editClasses(member, params.id, (classes) => classes.add(body)),
  ),
  memberRoute(
    'PUT',
    { path: '/member/cursuses/:id/cursus-classes/:classId', body: storedRecord(withName) },
    ({ member, params, body }) =>
      editClasses(member, params.id, (classes) => classes.replace(params.classId, body)),
  ),
  memberRoute('DELETE', { path: '/member/cursuses/:id/cursus-classes/:classId' }, ({ member, params }) =>
    editClasses(member, params.id, (classes) => classes.remove(params.classId)),
  ),
];
