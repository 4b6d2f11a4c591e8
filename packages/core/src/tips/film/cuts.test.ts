/*
 * Puts one tip through random sequences of edits and checks after each step that no text has come
 * to lie over a picture it was not over before. The edits share the variable `tip` and replace it,
 * so the steps build on each other. Around a step, the plain texts are turned into sets of
 * pictures, keyed by their words, and the two states are compared. Times stay on whole seconds,
 * because the pictures are sampled once a second.
 */
import { expect, it } from 'vitest';
import { withVideoMetaData } from '../edits';
import type { TipRecord, TipTimelinePart } from '../records';
import { getTipsWithBreak, getTipsWithoutBreak, isInsideBreak, moveBreak, openBreak } from './breaks';
import { createTextAt, withOverlayText, withPickedModel } from './overlayEdits';
import { getTipsInsertOverlays, getTipsSimpleOverlays } from './overlays';
import { getTipsTimeline, getTipVideoDuration, isTimelinePausedPart, placeIn } from './timeline';
import {
  getTipsWithCollapsedData,
  getTipsWithEditedTimelinePart,
  getTipsWithOverlay,
  getTipsWithoutTimelinePart,
  getTipsWithTimelinePartsInsertedAtPos,
} from './timelineEdits';

const SECOND = 1000;

/** The same numbers for the same seed. */
function chanceOf(seed: number) {
  // A state of 0 would stay 0 for good, so the seed must not be 0; here the first is 7919. The
  // products stay below 2^53, which keeps the remainder exact.
  let state = seed;
  return (below: number): number => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}

/** What one sees at a time of the film: a second of a clip, or a picture that is held. */
function pictureAt(tip: TipRecord, time: number): string {
  const place = placeIn(getTipsTimeline(tip) ?? [], time);
  if (!place) throw new Error(`Nothing plays at ${time}`);
  const { part, start } = place;
  // Adding the time since the start assumes speed 1: a part of `b` that starts at 5000 and plays
  // from 2000 gives `b 4000` at 7000.
  return isTimelinePausedPart(part) ? `still ${part.cid}` : `${part.assetId} ${part.startPos + time - start}`;
}

/** By their words, the pictures that texts are over. */
function covered(tip: TipRecord): ReadonlyMap<string, ReadonlySet<string>> {
  const pictures = new Map<string, Set<string>>();
  for (const { startPos, endPos, content } of getTipsSimpleOverlays(tip)) {
    expect(startPos).toBeGreaterThanOrEqual(0);
    expect(endPos).toBeLessThanOrEqual(getTipVideoDuration(tip));
    // An insertion can split a text, so pieces with the same words share one set. A text without
    // length adds no picture, but still has its empty set to be compared with.
    const own = pictures.get(content?.value ?? '') ?? new Set();
    for (let time = startPos; time < endPos; time += SECOND) own.add(pictureAt(tip, time));
    pictures.set(content?.value ?? '', own);
  }
  return pictures;
}

const clip = (name: string, seconds: number): TipTimelinePart => ({
  cid: name,
  assetId: name,
  startPos: 0,
  endPos: seconds * SECOND,
  duration: seconds * SECOND,
});

it('a text covers what it was placed on, or less, after any sequence of cuts, breaks and deletions', () => {
  for (let seed = 1; seed <= 300; seed++) {
    const chance = chanceOf(seed * 7919);
    const time = (tip: TipRecord) => chance(getTipVideoDuration(tip) / SECOND + 1) * SECOND;
    let tip = withVideoMetaData({ cid: 'tip' }, { timeline: [clip('a', 6), clip('b', 9)], overlays: [] });
    const edits = {
      write() {
        const [from, to] = [time(tip), time(tip)].sort((one, other) => one - other);
        // The random number serves as the name by which `covered` knows this text again.
        const text = withPickedModel(
          withOverlayText(createTextAt(tip, from), `${chance(1e9)}`),
          'simple-top',
        );
        tip = getTipsWithOverlay(tip, { ...text, endPos: to });
      },
      trim() {
        const parts = getTipsTimeline(tip)?.filter((part) => !isTimelinePausedPart(part)) ?? [];
        const part = parts[chance(parts.length)];
        if (!part) return;
        const startPos = chance(8) * SECOND;
        // The stretch ends at 9 seconds at the latest: from 7 it lasts 1 or 2 seconds. It can be
        // longer than before, so parts grow as well as shrink.
        const duration = (1 + chance(9 - startPos / SECOND)) * SECOND;
        tip = getTipsWithEditedTimelinePart(tip, {
          ...part,
          startPos,
          endPos: startPos + duration,
          duration,
        });
      },
      remove() {
        const parts = getTipsTimeline(tip) ?? [];
        if (parts.length > 2)
          tip = getTipsWithCollapsedData(getTipsWithoutTimelinePart(tip, parts[chance(parts.length)]));
      },
      film() {
        const position = time(tip);
        // A clip put inside a break would cut the held picture in two; at the break's very start
        // it goes before it.
        if (!isInsideBreak(tip, position))
          tip = getTipsWithTimelinePartsInsertedAtPos(tip, [clip(`c${chance(1e9)}`, 3)], position);
      },
      pause() {
        const opened = openBreak(tip, null, time(tip));
        tip = getTipsWithBreak(tip, { ...opened, overlay: withOverlayText(opened.overlay, 'Break') });
      },
      changePause() {
        const breaks = getTipsInsertOverlays(tip);
        // Without breaks this draws index 0, which finds nothing, and the step ends there.
        const own = breaks[chance(breaks.length || 1)];
        if (!own) return;
        const start = time(tip);
        const opened = openBreak(tip, own);
        // One draw in four, the 0, deletes the break; the others move it and give it 1 to 5
        // seconds.
        tip = chance(4)
          ? getTipsWithBreak(tip, moveBreak(tip, opened, [start, start + (1 + chance(5)) * SECOND]))
          : getTipsWithoutBreak(tip, opened);
      },
    };
    const names = [
      'write',
      'write',
      'trim',
      'remove',
      'film',
      'pause',
      'changePause',
      'changePause',
    ] as const;
    const done: string[] = [];
    for (let step = 0; step < 12; step++) {
      const before = covered(tip);
      const name = names[chance(names.length)];
      done.push(name);
      edits[name]();
      for (const [words, pictures] of covered(tip)) {
        // Only gains count. Losing pictures is allowed, and a text just written has no earlier set
        // to be held against.
        const allowed = before.get(words);
        const added = allowed ? [...pictures].filter((picture) => !allowed.has(picture)) : [];
        expect(added, `seed ${seed}: ${done}`).toEqual([]);
      }
    }
  }
});
