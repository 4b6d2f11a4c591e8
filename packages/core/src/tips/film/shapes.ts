/*
 * Describes the stored film data field by field, typed against the records so that the two cannot
 * drift apart unnoticed.
 */
import { needed, type ShapeOf } from '../../common/shape';
import type { TipInsert, TipVideoMetaData } from '../records';

/**
 * Shared by `overlays`, which add the link to a part, and `inserts`, which have none. `satisfies`
 * checks it against `TipInsert` but keeps the narrower inferred type.
 */
const INSERT = {
  cid: needed('text'),
  startPos: needed('number'),
  endPos: needed('number'),
  content: { value: 'text', layoutModel: 'text' },
} satisfies ShapeOf<TipInsert>;

export const FILM: ShapeOf<TipVideoMetaData> = {
  timeline: [
    {
      cid: needed('text'),
      assetId: needed('text'),
      startPos: needed('number'),
      endPos: needed('number'),
      duration: needed('number'),
      editColor: 'text',
    },
  ],
  overlays: [{ ...INSERT, linkedTimelinePart: 'text' }],
  assets: [{ cid: needed('text'), url: 'text', localUrl: 'text', type: 'text', duration: 'number' }],
  inserts: [INSERT],
  originalUrl: 'text',
  originalDuration: 'number',
  startPos: 'number',
  endPos: 'number',
  duration: 'number',
};
