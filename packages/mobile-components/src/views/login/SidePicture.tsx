import { StyleSheet, View } from 'react-native';
import defaultPicture from '../../assets/images/default-login.jpg';
import { useDesign } from '../../components/design/useDesign';
import { CachedImage } from '../../components/pictures/CachedImage';

/** Fills the room that a wide window has beside the login. */
export function SidePicture() {
  const { backgroundImageUrl } = useDesign();
  return (
    <View style={styles.panel}>
      <CachedImage
        url={backgroundImageUrl}
        placeHolderImage={defaultPicture}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ panel: { flex: 1.5, marginLeft: 5, overflow: 'hidden' } });
