/*
 * Draws the coloured panel at the head of the menu: the avatar with its progress circle, the
 * profile's fields beside it, alias and email below. The texts come from `userProfile` in the
 * store, the fields by way of `listedFields`. One touchable holds them all and leads to the
 * progress page. On a shared device a logout button follows outside that touchable, so pressing it
 * doesn't open the page as well.
 */
import { alpha } from '@meridane/core/design/colors';
import { isSharedDevice } from '@meridane/core/design/devicePolicy';
import type { Design } from '@meridane/core/design/records';
import type { UserProfileRecord } from '@meridane/core/users/profile';
import { StyleSheet, View } from 'react-native';
import { AvatarProgressCircle } from '../../components/avatars/AvatarProgressCircle';
import { LogoutButton } from '../../components/buttons/LogoutButton';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { LAYERS } from '../../components/design/layers';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { goToDrawerPage } from '../../navigation/actions';
import { HeaderPattern } from './HeaderPattern';

/** Shown otherwise, or pictures that are no text. */
const NOT_LISTED = new Set(['alias', 'img', 'thumbnail_url', 'thumbnail_url_base64']);

/**
 * A 0 makes a line, since any number does. Null, booleans, objects and empty strings make none.
 */
const isLine = (value: unknown) => typeof value === 'number' || (typeof value === 'string' && value !== '');

/**
 * Filters and converts in one pass, as an empty array drops the field. `{ alias: 'Ace', team:
 * 'North', floor: 2, note: '' }` gives `[['team', 'North'], ['floor', '2']]`: the alias is in
 * `NOT_LISTED` and the note is empty. A profile without fields gives an empty list.
 */
const listedFields = ({ fields }: UserProfileRecord): readonly (readonly [string, string])[] =>
  Object.entries(fields ?? {}).flatMap(([name, value]) =>
    isLine(value) && !NOT_LISTED.has(name) ? [[name, String(value)]] : [],
  );

interface SideMenuHeaderProps {
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

/** Who is logged in, and how far from the next level; it leads to the user's progress. */
export function SideMenuHeader({ design: { mainColor, mainColorText } }: SideMenuHeaderProps) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(({ userProfile }) => userProfile);
  const isShared = useAppSelector(isSharedDevice);
  // Worked out here and not in the selector: a new array from each call would look like a change
  // and draw the header again after every action.
  const fields = listedFields(profile);
  // The outer value goes first and the nested profile fills in. With `||` an empty string falls
  // through as well, which `??` would keep. If neither has a value, the line is left out.
  const alias = profile.alias || profile.profile?.alias;
  const email = profile.email || profile.profile?.email;
  const color = { color: mainColorText };
  // The pattern fades out around the texts.
  const clearing = { backgroundColor: mainColor, boxShadow: `0 0 10px 9px ${mainColor}` };
  // The fields get their clearing only when there are some, because the spread of its shadow would
  // show as a blot even around an empty view.
  return (
    <View style={[styles.panel, { backgroundColor: mainColor }]}>
      <HeaderPattern color={mainColorText} />
      <OpacityTouchable
        onPress={() => dispatch(goToDrawerPage('Progression', { fromMenu: true }))}
        testID="menu.header"
      >
        <View style={styles.person}>
          <AvatarProgressCircle
            size={76}
            pictureGap={3}
            containerStyle={styles.avatar}
            tintColor={mainColorText}
            backgroundColor={alpha(mainColorText, 0.35)}
            pointsTextColor={mainColor}
          />
          <View style={[styles.fields, fields.length > 0 && clearing]}>
            {fields.map(([name, value]) => (
              <Text key={name} numberOfLines={1} style={[styles.field, color]}>
                {value}
              </Text>
            ))}
          </View>
        </View>
        <View style={[styles.names, clearing]}>
          {!!alias && (
            <Text accessibilityRole="header" numberOfLines={1} style={[styles.alias, color]}>
              {alias}
            </Text>
          )}
          {!!email && (
            <Text numberOfLines={1} style={[styles.email, color]}>
              {email}
            </Text>
          )}
        </View>
      </OpacityTouchable>
      {isShared && <LogoutButton bgColor={mainColorText} textColor={mainColor} btnStyle={styles.logout} />}
    </View>
  );
}

/**
 * The limit of 55% leaves the avatar its room beside long values, which are cut to one line.
 * `overflow` keeps the feathers inside the panel.
 */
const styles = StyleSheet.create({
  panel: { padding: 18, overflow: 'hidden', zIndex: LAYERS.raised, ...ELEVATION_STYLES.lvl3 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 16, zIndex: LAYERS.raised },
  avatar: { zIndex: LAYERS.raised },
  fields: { maxWidth: '55%', gap: 3 },
  field: { fontSize: 13 },
  names: { alignSelf: 'flex-start', maxWidth: '100%', marginTop: 10 },
  alias: { fontSize: 18, fontWeight: 'bold' },
  email: { marginTop: 2, fontSize: 13 },
  logout: { marginTop: 14, alignSelf: 'flex-start' },
});
