import { getAvatarFinder } from '@meridane/core/users/avatarSelectors';
import type { MaybePerson } from '@meridane/core/users/person';
import { getUserProfilePicture } from '@meridane/core/users/pictures';
import type { StyleProp, ViewStyle } from 'react-native';
import defaultPicture from '../../assets/images/default-profile.png';
import { CachedImage } from '../pictures/CachedImage';
import { useAppSelector } from '../state/hooks';
import { AvatarImage } from './AvatarImage';
import { round } from './round';

interface UserProfilePictureProps {
  readonly profile?: MaybePerson;
  /** Wins over the profile's own picture. */
  readonly imageUrl?: string | null;
  readonly size: number;
  readonly style?: StyleProp<ViewStyle>;
  /** Whoever has no picture is shown as the level that they hold. */
  readonly fallbackToAvatar?: boolean;
}

export function UserProfilePicture({
  profile,
  imageUrl,
  size,
  style,
  fallbackToAvatar = false,
}: UserProfilePictureProps) {
  const avatar = useAppSelector(getAvatarFinder)(profile);
  const url = imageUrl || getUserProfilePicture(profile);
  const shape = [round(size), style];
  if (!url && fallbackToAvatar) return <AvatarImage avatar={avatar} style={shape} />;
  return <CachedImage url={url} placeHolderImage={defaultPicture} style={shape} />;
}
