import type { TranslationKey } from '@meridane/core/i18n/translate';
import type { Mood } from '@meridane/core/tips/records';
import type { IconComponent } from '../icons/iconProps';
import { LikeIcon, UsefulIcon } from '../icons/moodIcons';

export const TIPS_MOOD_COLORS: Readonly<Record<Mood, string>> = {
  usefull: 'rgb(124,171,90)',
  like: 'rgb(82,133,184)',
};

export const TIPS_MOOD_ICONS: Readonly<Record<Mood, IconComponent>> = {
  usefull: UsefulIcon,
  like: LikeIcon,
};

export const TIPS_MOOD_TEXTS: Readonly<Record<Mood, TranslationKey>> = {
  usefull: 'global-user:tips.moods.types.usefulls',
  like: 'global-user:tips.moods.types.likes',
};
