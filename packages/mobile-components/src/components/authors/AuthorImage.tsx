import { getAuthorImage } from '@meridane/core/users/authors';
import type { AuthorRecord } from '@meridane/core/users/peopleRecords';
import type { StyleProp, ViewStyle } from 'react-native';
import defaultPicture from '../../assets/images/default-profile.png';
import { CachedImage } from '../pictures/CachedImage';

interface AuthorImageProps {
  readonly author: AuthorRecord;
  readonly style?: StyleProp<ViewStyle>;
}

export const AuthorImage = ({ author, style }: AuthorImageProps) => (
  <CachedImage url={getAuthorImage(author)} placeHolderImage={defaultPicture} style={style} />
);
