import { imageUrl } from '@meridane/core/common/images';
import { type ColleaguesFound, isTooShort, searchColleagues } from '@meridane/core/lessons/colleagueSearch';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSubject } from '../../../components/animation/instanceValues';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { CompactSearchField } from '../../../components/fields/CompactSearchField';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { NothingFound } from '../../../components/notices/NothingFound';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { ThreeBounce } from '../../../components/progress/ThreeBounce';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface ColleagueSearchProps {
  readonly lessonId: string;
  readonly onPick: (userId: string) => void;
}

const ROW_HEIGHT = 55;

/** A field for a name, and those learners of the lesson who have it. */
export function ColleagueSearch({ lessonId, onPick }: ColleagueSearchProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const [searchText, setSearchText] = useState('');
  const [search, setSearch] = useState<ColleaguesFound>();
  const texts = useSubject<string>();
  useEffect(() => {
    const searching = dispatch(searchColleagues(lessonId, texts)).subscribe(setSearch);
    return () => searching.unsubscribe();
  }, [dispatch, lessonId, texts]);

  const isWaiting = isTooShort(searchText);
  return (
    <>
      <CompactSearchField
        autoFocus
        value={searchText}
        placeholder={t('global-user:lesson.finish.searchUser')}
        onChange={(text) => {
          setSearchText(text);
          texts.next(text);
        }}
        style={styles.field}
      />
      {search?.kind === 'searching' ? (
        <View style={styles.waiting}>
          <ThreeBounce size={55} color={mainColor} />
        </View>
      ) : (
        <LongList
          data={search?.users}
          keyExtractor={({ _id }) => _id}
          rowHeight={ROW_HEIGHT}
          initialNumToRender={10}
          maxToRenderPerBatch={10}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={search || isWaiting ? <NothingFound isTooShort={isWaiting} /> : null}
          renderItem={({ item }) => <Colleague user={item} onPick={onPick} />}
        />
      )}
    </>
  );
}

function Colleague({ user, onPick }: Pick<ColleagueSearchProps, 'onPick'> & { readonly user: LessonUser }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const picture = imageUrl(user.userImg, 'small');
  return (
    <OpacityTouchable onPress={() => onPick(user._id)} style={styles.row}>
      {picture ? (
        <CachedImage url={picture} resizeMode="contain" style={styles.picture} />
      ) : (
        <UserAvatarCircle user={user} width={40} height={40} />
      )}
      <Text numberOfLines={2} style={[styles.name, { color: mainColor }]}>
        {personName(t, user.userName)}
      </Text>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  field: { marginHorizontal: 20, marginBottom: 8 },
  waiting: { marginTop: 24, alignItems: 'center' },
  row: { height: ROW_HEIGHT, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 30, height: 30, margin: 5, borderRadius: 15 },
  name: { flex: 1, fontSize: 15, fontWeight: 'bold' },
});
