import type { View } from '../view';
import { colourOf, escaped } from './css';

const AS_GIVEN = 'd cx cy r rx ry x y width height x1 y1 x2 y2 opacity'.split(' ');

function attributesOf({ props }: View): readonly (readonly [name: string, value: unknown])[] {
  const isSet = (name: string) => Array.isArray(props.propList) && props.propList.includes(name);
  const brush = (name: string) => {
    const colour: unknown = Reflect.get(Object(props[name]), 'payload') ?? props[name];
    return isSet(name) ? (colourOf(colour) ?? 'none') : undefined;
  };
  return [
    ...AS_GIVEN.map((name) => [name, props[name]] as const),
    ['fill', brush('fill')],
    ['stroke', brush('stroke')],
    ['fill-opacity', isSet('fillOpacity') ? props.fillOpacity : undefined],
    ['stroke-width', isSet('strokeWidth') ? props.strokeWidth : undefined],
    ['stroke-dasharray', props.strokeDasharray],
    ['stroke-dashoffset', props.strokeDashoffset],
    ['transform', Array.isArray(props.matrix) ? `matrix(${props.matrix})` : undefined],
  ];
}

function shape(view: View): string {
  const name = view.kind.replace('RNSVG', '').toLowerCase().replace('group', 'g');
  const attributes = attributesOf(view).flatMap(([key, value]) =>
    value == null ? [] : `${key}="${escaped(value)}"`,
  );
  return `<${name} ${attributes.join(' ')}>${view.children.map(shape).join('')}</${name}>`;
}

/** A vector drawing, without its gradients, masks and letters. */
export function drawing({ props, children }: View): string {
  const { minX = 0, minY = 0, vbWidth, vbHeight, align = 'xMidYMid', meetOrSlice } = props;
  const box = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : '';
  const fit = `preserveAspectRatio="${align} ${meetOrSlice ? 'slice' : 'meet'}"`;
  const style = 'position:absolute;width:100%;height:100%';
  return `<svg ${box} ${fit} style="${style}">${children.map(shape).join('')}</svg>`;
}
