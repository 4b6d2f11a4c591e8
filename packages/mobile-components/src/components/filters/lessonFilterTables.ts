/*
 * Joins the filter options of core, which bring the values and texts, with the icons to draw
 * beside them. The tables are built once, when the module loads, and the lists of choices are
 * derived from them or from core's options. Their types name the values that need an icon, so a
 * value added in core without one here fails to compile.
 */
import {
  LESSON_TYPES_OPTIONS,
  type LessonTypesFilter,
  type LessonTypesOption,
  SOCIAL_FILTER_OPTIONS,
  type SocialFilterOption,
} from '@meridane/core/lessons/lists/filterVocabulary';
import type { LessonFilter, LessonType } from '@meridane/core/lessons/vocabulary';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CirclePlay from 'lucide-react-native/icons/circle-play';
import Eye from 'lucide-react-native/icons/eye';
import Monitor from 'lucide-react-native/icons/monitor';
import Presentation from 'lucide-react-native/icons/presentation';
import Puzzle from 'lucide-react-native/icons/puzzle';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Star from 'lucide-react-native/icons/star';
import Users from 'lucide-react-native/icons/users';
import Zap from 'lucide-react-native/icons/zap';
import type { IconComponent } from '../icons/iconProps';
import { lineIcon } from '../icons/lineIcon';

interface WithIcon {
  readonly Icon: IconComponent;
}

/** Marks a lesson's type in lists; live lessons have no mark. */
export const LESSON_TYPES_DATA = {
  digital: { Icon: lineIcon(Monitor) },
  'digital-mobile': { Icon: lineIcon(Smartphone) },
  'digital-microlearning': { Icon: lineIcon(Zap) },
  'digital-kavrimo': { Icon: lineIcon(Puzzle) },
  onsite: { Icon: lineIcon(Users) },
  'virtual-classroom': { Icon: lineIcon(Presentation) },
} as const satisfies { readonly [T in LessonType]?: WithIcon };

/**
 * The same object under a wider type, which can be indexed by any `LessonType`; a type without an
 * entry then gives undefined.
 */
const TYPE_ICONS: { readonly [T in LessonType]?: WithIcon } = LESSON_TYPES_DATA;

/**
 * Null, undefined and a type without an icon all give undefined, so a caller must be ready to draw
 * none.
 */
export const getLessonTypeIcon = (type: LessonType | null | undefined): IconComponent | undefined =>
  type ? TYPE_ICONS[type]?.Icon : undefined;

export type LessonTypesChoice = LessonTypesOption & WithIcon;

/**
 * `digital` takes the smartphone of 'digital-mobile' here, not the monitor that marks `digital` in
 * `LESSON_TYPES_DATA`.
 */
export const LESSON_TYPES_DESKTOP_FILTER_DATA: Readonly<
  Record<Exclude<LessonTypesFilter, 'live'>, LessonTypesChoice>
> = {
  digital: { ...LESSON_TYPES_OPTIONS.digital, ...LESSON_TYPES_DATA['digital-mobile'] },
  microlearning: { ...LESSON_TYPES_OPTIONS.microlearning, ...LESSON_TYPES_DATA['digital-microlearning'] },
  onsite: { ...LESSON_TYPES_OPTIONS.onsite, ...LESSON_TYPES_DATA.onsite },
  'virtual-classroom': {
    ...LESSON_TYPES_OPTIONS['virtual-classroom'],
    ...LESSON_TYPES_DATA['virtual-classroom'],
  },
};

/**
 * `Object.values` keeps the order in which the entries are written above, so moving one there
 * moves it here as well.
 */
export const LESSON_TYPES_DESKTOP_FILTERS_LIST: readonly LessonTypesChoice[] = Object.values(
  LESSON_TYPES_DESKTOP_FILTER_DATA,
);

/**
 * 'featured' is left out of the type and has no icon.
 */
const SOCIAL_ICONS: Readonly<Record<Exclude<LessonFilter, 'featured'>, IconComponent>> = {
  'top-rated': lineIcon(Star),
  'most-viewed': lineIcon(Eye),
  achieved: lineIcon(CircleCheck),
  active: lineIcon(CirclePlay),
};

export type SocialChoice = SocialFilterOption & WithIcon;

/**
 * Keeps core's order and copies each option, so the objects of core stay as they are.
 */
export const LESSON_SOCIAL_FILTERS_LIST: readonly SocialChoice[] = SOCIAL_FILTER_OPTIONS.map((option) => ({
  ...option,
  Icon: SOCIAL_ICONS[option.value],
}));
