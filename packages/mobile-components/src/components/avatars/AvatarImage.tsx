import type { AvatarRecord } from '@meridane/core/users/avatarRecords';
import { Picture } from '@meridane/platform/picture';
import { type ComponentType, memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Svg } from 'react-native-svg';
import { SvgFromXml } from '../icons/SvgFromXml';
import { DefaultLevel, levelPictures } from './levels/levelPictures';
import { round } from './round';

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
  return <LevelDrawing avatar={avatar} />;
}

/** The picture of a level among the results of a lesson: there the app's drawing comes before the organisation's. */
export function getAvatarSvg(
  avatar: AvatarRecord | null | undefined,
  size: { readonly width: number; readonly height: number },
): ReactNode {
  if (typeof avatar !== 'object' || !avatar) return null;
  if (avatar.base64Image) {
    return (
      <View style={[round(size.width), styles.disc]}>
        <Picture source={avatar.base64Image} resizeMode="contain" style={StyleSheet.absoluteFill} />
      </View>
    );
  }
  return (
    <View style={[size, styles.centred]}>
      <View style={round(Math.min(size.width, size.height))}>
        <LevelDrawing avatar={avatar} isBuiltInFirst />
      </View>
    </View>
  );
}

interface LevelDrawingProps {
  readonly avatar: AvatarRecord;
  readonly isBuiltInFirst?: boolean;
}

function LevelDrawing({ avatar, isBuiltInFirst = false }: LevelDrawingProps) {
  const builtIn = levelPictures.get(avatar.name ?? '');
  const xml = avatar.svgImage || avatar.svgIcon;
  if (xml && !(isBuiltInFirst && builtIn))
    return <SvgFromXml key={avatar._id} xml={xml} style={styles.all} />;

  return <BuiltInLevel Drawing={builtIn ?? DefaultLevel} />;
}

/** Its dozens of shapes stay as they are while the points beside them change with every answer. */
const BuiltInLevel = memo(function BuiltInLevel({ Drawing }: { readonly Drawing: ComponentType }) {
  return (
    <Svg viewBox="0 0 200 200" width="100%" height="100%">
      <Drawing />
    </Svg>
  );
});

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  disc: { borderWidth: 1, borderColor: 'white', backgroundColor: 'white' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  all: { width: '100%', height: '100%' },
});
