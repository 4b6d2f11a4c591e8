// How the sample's films are cut and written on. Times are in milliseconds.

const DURATIONS = {
  'lift-a-box': 11_960,
  'prune-a-rose': 11_950,
  'round-the-shop': 35_900,
  'water-seedlings': 5950,
};
export type Film = keyof typeof DURATIONS;

export const filmUrl = (film: Film): string => `{media}/films/${film}.mp4`;

/** Texts over a film, each from one second to another. */
export const overlays = (
  ...texts: readonly (readonly [from: number, to: number, layoutModel: string, value: string])[]
) =>
  texts.map(([from, to, layoutModel, value], index) => ({
    cid: `ctext${index}`,
    startPos: from * 1000,
    endPos: to * 1000,
    content: { layoutModel, value },
  }));

/** Seconds of a film; or its picture at one second, held for some with a text over it. */
type Cut =
  | { readonly film: Film; readonly from: number; readonly to: number }
  | { readonly film: Film; readonly at: number; readonly hold: number; readonly insert: string };

/** The metadata of a video that is made of parts. */
export function cutTogether(cuts: readonly Cut[], texts: ReturnType<typeof overlays> = []) {
  const timeline = cuts.map((cut, index) => {
    const [from, to, lasts] =
      'at' in cut ? [cut.at, cut.at, cut.hold] : [cut.from, cut.to, cut.to - cut.from];
    const times = { startPos: from * 1000, endPos: to * 1000, duration: lasts * 1000 };
    return { cid: `cpart${index}`, assetId: `c${cut.film}`, ...times };
  });
  const startOf = (index: number) =>
    timeline.slice(0, index).reduce((sum, { duration }) => sum + duration, 0);
  const inserts = cuts.flatMap((cut, index) =>
    'at' in cut
      ? {
          cid: `cinsert${index}`,
          linkedTimelinePart: `cpart${index}`,
          startPos: startOf(index),
          endPos: startOf(index + 1),
          content: { layoutModel: 'full-shadow', value: cut.insert },
        }
      : [],
  );
  const assets = [...new Set(cuts.map(({ film }) => film))].map((film) => ({
    cid: `c${film}`,
    type: 'video-generic',
    url: filmUrl(film),
    duration: DURATIONS[film],
  }));
  return { timeline, assets, overlays: [...texts, ...inserts] };
}
