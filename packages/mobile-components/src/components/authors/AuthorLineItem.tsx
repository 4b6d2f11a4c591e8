import {
  getAuthorLessonsTotalViews,
  getAuthorName,
  getAuthorNumberOfLessons,
} from '@meridane/core/users/authors';
import type { AuthorRecord } from '@meridane/core/users/peopleRecords';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goToAuthor } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { EMPTY_COLOR, TEXT_COLOR } from '../design/colors';
import { personName } from '../i18n/personName';
import { useTranslation } from '../i18n/useTranslation';
import type { IconComponent } from '../icons/iconProps';
import { EyeIcon, LessonsIcon } from '../icons/icons';
import { useAppDispatch } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { Text } from '../text/Text';
import { AuthorImage } from './AuthorImage';

interface AuthorLineItemProps {
  readonly author: AuthorRecord;
  /** Of the icons. */
  readonly color: string;
  /** Without it, a press opens the author's page. */
  readonly onPress?: (author: AuthorRecord) => void;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** An author as a line of a list. */
export const AuthorLineItem = memo(function AuthorLineItem({
  author,
  color,
  onPress,
  containerStyle,
}: AuthorLineItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const nbLessons = getAuthorNumberOfLessons(author);
  const nbViews = getAuthorLessonsTotalViews(author);
  return (
    <OpacityTouchable
      onPress={() => (onPress ? onPress(author) : dispatch(goToAuthor(author)))}
      style={[styles.row, containerStyle]}
    >
      <AuthorImage author={author} style={styles.picture} />
      <ClampedText numberOfLines={2} lineHeight={17} style={styles.name}>
        {personName(t, getAuthorName(author))}
      </ClampedText>
      <View style={styles.figures}>
        <Figure
          number={nbLessons}
          label={`${nbLessons} ${t('global-user:lessons', { count: nbLessons })}`}
          Icon={LessonsIcon}
          color={color}
        />
        <Figure
          number={nbViews}
          label={t('global-user:viewsWithCount', { count: nbViews })}
          Icon={EyeIcon}
          color={color}
        />
      </View>
    </OpacityTouchable>
  );
});

interface FigureProps {
  readonly number: number;
  /** What a screen reader says in place of the bare number. */
  readonly label: string;
  readonly Icon: IconComponent;
  readonly color: string;
}

const Figure = ({ number, label, Icon, color }: FigureProps) => (
  <View accessibilityRole="image" accessibilityLabel={label} style={styles.figure}>
    <Text style={styles.number}>{number}</Text>
    <Icon fill={color} style={styles.icon} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  picture: { width: 34, height: 34, borderRadius: 17, backgroundColor: EMPTY_COLOR },
  name: { flex: 1, paddingHorizontal: 16, fontSize: 14, color: TEXT_COLOR },
  figures: { alignSelf: 'stretch', alignItems: 'flex-end', justifyContent: 'center' },
  figure: { height: 17, flexDirection: 'row', alignItems: 'center' },
  number: { marginRight: 4, fontSize: 10, lineHeight: 12, color: TEXT_COLOR },
  icon: { width: 13, height: 13 },
});
