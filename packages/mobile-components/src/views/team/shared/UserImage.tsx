import type { ImageType } from '@meridane/core/common/images';
import type { ManagedUser } from '@meridane/core/team/records';
import { getUserImageByType } from '@meridane/core/users/pictures';
import { round } from '../../../components/avatars/round';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { CachedImage } from '../../../components/pictures/CachedImage';

interface UserImageProps {
  readonly user: Pick<ManagedUser, 'userImg' | 'points'>;
  readonly size?: number;
  readonly type?: ImageType;
}

/** The user's picture, else the level that their points earn. */
export const UserImage = ({ user, size = 25, type = 'small' }: UserImageProps) =>
  user.userImg?.length ? (
    <CachedImage url={getUserImageByType(user, type)} style={round(size)} />
  ) : (
    <UserAvatarCircle user={user} width={size} height={size} />
  );
