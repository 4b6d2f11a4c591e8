/** React Native's own animations. The app tells the phone of the parts that they are built of, each by a number. */
import { setTimeout } from 'node:timers';
import { isIos } from './arguments';
import type { View } from './view';

interface Part {
  value?: number;
  /** What is made of its source's value. */
  readonly inputRange?: readonly number[];
  readonly outputRange?: readonly number[];
  readonly props?: { readonly style?: number };
  readonly style?: { readonly opacity?: number };
}

const parts = new Map<number, Part>();
const sources = new Map<number, number>();
/** Tags of views, by the part that moves them. */
const moved = new Map<number, number>();
const endless = new Set<number>();

/** A movement is over at once, so that a value always stands at a stage. */
function valueAt(number = 0): number | undefined {
  const part = parts.get(number);
  if (!part?.inputRange) return part?.value;
  const stage = part.inputRange.indexOf(valueAt(sources.get(number)) ?? Number.NaN);
  return part.outputRange?.[stage];
}

const opacities = new Map<number, number>();

/** Only when something moves do views get what their parts hold by then. */
function move(): void {
  for (const [part, tag] of moved) {
    const opacity = valueAt(parts.get(parts.get(part)?.props?.style ?? 0)?.style?.opacity);
    if (opacity !== undefined) opacities.set(tag, opacity);
  }
}

/** What a person sees. An iPhone's view that has once been moved heeds no opacity that the app draws. */
export function opacityOf({ tag, props }: View): number {
  if (endless.size > 0) move();
  return (isIos ? opacities.get(tag) : undefined) ?? Number(props.opacity ?? 1);
}

function setValue(number: number, value: number): void {
  Object.assign(parts.get(number) ?? {}, { value });
  move();
}

export const MOVEMENTS = {
  createAnimatedNode: (number: number, part: Part) => void parts.set(number, { ...part }),
  dropAnimatedNode: (number: number) => void parts.delete(number),
  connectAnimatedNodes: (source: number, number: number) => void sources.set(number, source),
  connectAnimatedNodeToView: (part: number, tag: number) => void moved.set(part, tag),
  disconnectAnimatedNodeFromView: (part: number) => void moved.delete(part),
  setAnimatedNodeValue: setValue,
  startAnimatingNode(
    movement: number,
    number: number,
    { iterations, toValue }: { readonly iterations: number; readonly toValue: number },
    tell: (end: object) => void,
  ) {
    if (iterations === -1) return void endless.add(movement);
    setTimeout(() => {
      setValue(number, toValue);
      tell({ finished: true, value: toValue });
    }, 20);
  },
  stopAnimation(movement: number) {
    endless.delete(movement);
    move();
  },
};
