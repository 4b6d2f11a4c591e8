import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { Picture } from '@meridane/platform/picture';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Svg } from 'react-native-svg';
import { SvgFromXml } from '../icons/SvgFromXml';
import { DefaultLevel, levelPictures } from './levels/levelPictures';

interface AvatarImageProps {
  readonly avatar: AvatarRecord | null | undefined;
  /** Size, shape and background of the picture. */
  readonly style?: StyleProp<ViewStyle>;
}

/** The picture of a level: the organisation's own, else the one that the app has for a level of that name. */
export function AvatarImage({ avatar, style }: AvatarImageProps) {
  if (typeof avatar !== 'object' || !avatar) return null;
  return (
    <View style={[styles.frame, style]}>
      <LevelPicture avatar={avatar} />
    </View>
  );
}

function LevelPicture({ avatar }: { readonly avatar: AvatarRecord }) {
  const picture = avatar.base64 || avatar.base64Image;
  if (picture) return <Picture source={picture} style={StyleSheet.absoluteFill} />;

  const drawing = avatar.svgImage || avatar.svgIcon;
  if (drawing) return <SvgFromXml key={avatar._id} xml={drawing} style={styles.all} />;

  const Drawing = levelPictures.get(avatar.name ?? '') ?? DefaultLevel;
  return (
    <Svg viewBox="0 0 200 200" width="100%" height="100%">
      <Drawing />
    </Svg>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  all: { width: '100%', height: '100%' },
});
