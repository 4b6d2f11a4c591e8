import { imageUrl } from '@meridane/core/common/images';
import { getUserName } from '@meridane/core/users/names';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

export function Notice({ text }: { readonly text: 'noResult' | 'selectCapsule' }) {
  const t = useTranslation();
  return <Text style={styles.notice}>{t(`global-user:ranking.${text}`)}</Text>;
}

export function Waiting() {
  const { mainColor } = useDesign();
  return <LoadingSpinner loaderSize={60} loaderColor={mainColor} containerStyle={styles.waiting} />;
}

/** In a group where nobody has scored, the learner is the first. */
export function AloneAtTheTop() {
  const { mainColor, mainColorText: color } = useDesign();
  const { img, email, alias, login } = useAppSelector(({ userProfile }) => userProfile);
  return (
    <View accessible testID="scoreboard.row" style={[styles.row, { backgroundColor: mainColor }]}>
      <CachedImage url={imageUrl(img, 'small')} style={styles.picture} />
      <Text style={[styles.figure, { color }]}>1.</Text>
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {getUserName({ userName: email }) || alias || login}
      </Text>
      <Text style={[styles.figure, { color }]}>0</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { paddingVertical: 48, fontSize: 15, textAlign: 'center', color: MUTED_TEXT_COLOR },
  waiting: { paddingVertical: 48 },
  row: {
    height: 34,
    paddingLeft: 5,
    paddingRight: 16,
    borderRadius: 17,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  picture: { ...round(25), backgroundColor: '#D8D8D8' },
  figure: { fontSize: 12, fontWeight: 'bold' },
  name: { flex: 1, fontSize: 12 },
});
