import type { Design } from '@meridane/core/design/records';
import type { ById } from '@meridane/core/state/status';
import { fetchAuthors, getAuthors } from '@meridane/core/users/authors';
import type { AuthorRecord } from '@meridane/core/users/peopleRecords';
import { StyleSheet, View } from 'react-native';
import { AuthorLineItem } from '../../components/authors/AuthorLineItem';
import { useDesign } from '../../components/design/useDesign';
import { useGround } from '../../components/device/ground';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { MENU_PAGE_COLOR, MenuPageLayout } from '../../components/frames/MenuPageLayout';
import { useTranslation } from '../../components/i18n/useTranslation';
import { AuthorsIcon } from '../../components/icons/icons';
import { LongList } from '../../components/lists/LongList';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../components/state/hooks';
import { resting } from '../../components/state/RestWhenCovered';
import { useAuthorsRequest } from './useAuthorsRequest';

const CARD_HEIGHT = 54;
const GAP = 12;

interface AuthorCardListProps {
  readonly authors: ById<AuthorRecord>;
  readonly design: Pick<Design, 'mainColor'>;
}

const AuthorCardList = ({ authors, design }: AuthorCardListProps) => (
  <LongList
    data={Object.values(authors)}
    keyExtractor={({ _id }) => _id}
    renderItem={({ item }) => (
      <AuthorLineItem author={item} color={design.mainColor} containerStyle={styles.card} />
    )}
    rowHeight={CARD_HEIGHT + GAP}
    contentContainerStyle={styles.content}
  />
);

function AuthorListPage() {
  const t = useTranslation();
  const design = useDesign();
  const authors = useAppSelector(getAuthors);
  const isLoading = useAuthorsRequest();
  useGround({ bottom: MENU_PAGE_COLOR });
  const status = useAppSelector((state) => state.authors.status);
  return (
    <MenuPageLayout title={t('global-user:header.author')} Icon={AuthorsIcon} disableScroll>
      <View testID="authors.list" style={styles.area}>
        <UnlessFailed status={Object.keys(authors).length === 0 ? status : null} request={fetchAuthors}>
          <AuthorCardList authors={authors} design={design} />
          {isLoading && (
            <View style={styles.over}>
              <LoadingSpinner loaderSize={40} loaderColor={design.mainColor} />
            </View>
          )}
        </UnlessFailed>
      </View>
    </MenuPageLayout>
  );
}

/** "Contributors": the people who write the lessons. */
export const AuthorListScreen = resting(AuthorListPage);

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%' },
  over: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  content: { padding: 16 },
  card: {
    width: '100%',
    maxWidth: 520,
    height: CARD_HEIGHT,
    alignSelf: 'center',
    marginBottom: GAP,
    padding: 10,
    borderRadius: 5,
    backgroundColor: 'rgb(250, 250, 250)',
    ...ELEVATION_STYLES.lvl3,
  },
});
