/*
 * Draws a table of icons in the main colour at one size, and an SVG renderer with two kinds of
 * markup. The table's keys serve as the state names, so an icon is listed under the name it is
 * exported by. The second piece of markup is cut off in the middle of a tag, to show what the
 * renderer does with input that it cannot parse.
 */
import { BackIcon } from '../icons/BackIcon';
import { CheckCircleIcon } from '../icons/CheckCircleIcon';
import { CloseIcon } from '../icons/CloseIcon';
import { CommentBubbleIcon } from '../icons/CommentBubbleIcon';
import { ExpandIcon } from '../icons/ExpandIcon';
import type { IconComponent } from '../icons/iconProps';
import * as lineIcons from '../icons/icons';
import * as moodIcons from '../icons/moodIcons';
import * as playerIcons from '../icons/playerIcons';
import * as quoteIcons from '../icons/quoteIcons';
import { RingImage } from '../icons/RingImage';
import { StarIcon } from '../icons/StarIcon';
import { SvgFromXml } from '../icons/SvgFromXml';
import { TagIcon } from '../icons/TagIcon';
import type { Family } from './family';

/**
 * The spread modules bring in everything they export, so a new icon there shows up without a
 * change here, and an export that is not an icon breaks the type. Where two names are equal, the
 * later one wins.
 */
const ICONS: Readonly<Record<string, IconComponent>> = {
  BackIcon,
  CloseIcon,
  CheckCircleIcon,
  TagIcon,
  CommentBubbleIcon,
  RingImage,
  ExpandIcon,
  StarIcon,
  ...moodIcons,
  ...playerIcons,
  ...quoteIcons,
  ...lineIcons,
};

/**
 * Its colours come from class rules in a style element, except for the small circle, which has no
 * class and so leaves its fill to whatever it inherits.
 */
const SEAL = `<svg viewBox="0 0 120 120" xmlns="http://www.w3.org/2000/svg">
  <style>.ring { fill: none; stroke: #f0c816; stroke-width: 8 } .star { fill: #ea212e }</style>
  <circle class="ring" cx="60" cy="60" r="50"/>
  <path class="star" d="M60 24l11 24 26 3-19 18 5 26-23-13-23 13 5-26-19-18 26-3z"/>
  <circle cx="60" cy="62" r="9"/>
</svg>`;

export const icons: Family = {
  title: 'Icons',
  controls: ({ mainColor }) => ({
    'icons/…': Object.fromEntries(
      Object.entries(ICONS).map(([name, Icon]) => [
        name,
        <Icon key={name} fill={mainColor} style={{ width: 28, height: 28 }} />,
      ]),
    ),
    SvgFromXml: {
      'with style rules': <SvgFromXml xml={SEAL} fill={mainColor} style={{ width: 72, height: 72 }} />,
      unreadable: <SvgFromXml xml="<svg><path" style={{ width: 72, height: 72 }} />,
    },
  }),
};
