/*
 * Reads the texts of a tip's video and sorts them by one sign: a text with `linkedTimelinePart` is
 * an insert, one without it is a simple text. Both kinds lie in the same `overlays` list, so the
 * lookups by cid or by part search that list, and the two filters divide it without overlap. The
 * separate `inserts` list has readers of its own and is not mixed in. Missing tips, texts and
 * parts are accepted throughout and give an empty list, null, undefined, false or empty text.
 */
import { memo } from '../../common/memo';
import { getTipVideoMetaData } from '../display';
import {
  type InsertLayoutModel,
  LAYOUT_MODELS,
  type LayoutModel,
  type MaybeTip,
  type OverlayLayoutModel,
  type TipInsert,
  type TipOverlay,
  type TipTimelinePart,
} from '../records';

type MaybeOverlay = TipOverlay | null | undefined;
type MaybePart = Pick<TipTimelinePart, 'cid'> | null | undefined;

// Texts over the picture. An insert is one that belongs to a still picture in the timeline.

const NO_OVERLAYS: readonly TipOverlay[] = [];

/** Texts and inserts together. */
export const getTipVideoOverlays = (tip: MaybeTip): readonly TipOverlay[] =>
  getTipVideoMetaData(tip)?.overlays ?? NO_OVERLAYS;

export const getTipVideoOverlay = (overlayCid: string | null | undefined, tip: MaybeTip): TipOverlay | null =>
  getTipVideoOverlays(tip).find(({ cid }) => cid === overlayCid) ?? null;

/** A list of its own that the server may send; the editor keeps its inserts among the overlays. */
export const getTipVideoInserts = (tip: MaybeTip): readonly TipInsert[] | null =>
  getTipVideoMetaData(tip)?.inserts ?? null;

export const getTipVideoInsert = (insertCid: string | null | undefined, tip: MaybeTip): TipInsert | null =>
  getTipVideoInserts(tip)?.find(({ cid }) => cid === insertCid) ?? null;

/**
 * Null also stands for a layout that was taken away: `withPickedModel` sets it to undefined when
 * the same one is picked again, and `isOverlayValid` then refuses the text.
 */
export const getOverlayLayoutModel = (overlay: MaybeOverlay): LayoutModel | null =>
  overlay?.content?.layoutModel ?? null;
export const getOverlayLayoutValue = (overlay: MaybeOverlay): string => overlay?.content?.value ?? '';

/**
 * The positions are tested by type and not by truth, since a text may well start at 0. Their order
 * is not checked, so a text without length passes.
 */
export const isOverlayValid = (overlay: MaybeOverlay): boolean =>
  !!getOverlayLayoutValue(overlay) &&
  !!getOverlayLayoutModel(overlay) &&
  typeof overlay?.startPos === 'number' &&
  typeof overlay.endPos === 'number';

export const isInsertOverlay = (overlay: MaybeOverlay): boolean => !!overlay?.linkedTimelinePart;

/**
 * Takes the list rather than the tip, so the memoised result depends on the overlays alone and not
 * on other changes to the tip.
 */
export const filterGetSimpleOverlays = memo((overlays: readonly TipOverlay[]): readonly TipOverlay[] =>
  overlays.filter((overlay) => !isInsertOverlay(overlay)),
);
const filterInserts = memo((overlays: readonly TipOverlay[]): readonly TipOverlay[] =>
  overlays.filter(isInsertOverlay),
);

export const getTipsSimpleOverlays = (tip: MaybeTip): readonly TipOverlay[] =>
  filterGetSimpleOverlays(getTipVideoOverlays(tip));
export const getTipsInsertOverlays = (tip: MaybeTip): readonly TipOverlay[] =>
  filterInserts(getTipVideoOverlays(tip));

/** The insert that a part was made for. */
export const getTimelinePartLinkedOverlay = (tip: MaybeTip, part: MaybePart): TipOverlay | undefined =>
  part
    ? getTipVideoOverlays(tip).find(({ linkedTimelinePart }) => linkedTimelinePart === part.cid)
    : undefined;

export const isLinkedTimelinePart = (part: MaybePart, tip: MaybeTip): boolean =>
  !!getTimelinePartLinkedOverlay(tip, part);

const OVERLAY_MODELS = Object.values(LAYOUT_MODELS.OVERLAYS);
const INSERT_MODELS = Object.values(LAYOUT_MODELS.INSERTS);
/**
 * Built once at load, with the models for simple texts before those for inserts.
 */
const ALL_MODELS: readonly LayoutModel[] = [...OVERLAY_MODELS, ...INSERT_MODELS];

export const getOverlaysLayoutModels = (): readonly OverlayLayoutModel[] => OVERLAY_MODELS;
export const getInsertsLayoutModels = (): readonly InsertLayoutModel[] => INSERT_MODELS;
export const getAllLayoutModels = (): readonly LayoutModel[] => ALL_MODELS;
