import { valuesOf } from '@meridane/core/common/collection';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { deleteLocalTips } from '@meridane/core/tips/clips/files';
import {
  filterTipsByStatus,
  filterTipsByType,
  getDraftTipsList,
  getEditTipList,
} from '@meridane/core/tips/editList';
import { isDraftTips } from '@meridane/core/tips/edits';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import type { TipRecord, TipsType } from '@meridane/core/tips/records';
import { onAppStateChange } from '@meridane/platform/appState';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAGE_COLOR, TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { UnlessFailed, useLastStatus } from '../../components/errors/UnlessFailed';
import { Page } from '../../components/frames/Page';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import { useRequest, useRequestOnMount } from '../../components/state/useRequest';
import { Text } from '../../components/text/Text';
import { AddTipsButton } from '../../components/tips/AddTipsButton';
import type { RouteParams } from '../../navigation/routes';
import { goToEditTips } from '../../navigation/tipsActions';
import { OwnTipsHeader } from './list/OwnTipsHeader';
import { listed, OwnTipsSectionList } from './list/OwnTipsSectionList';
import { OwnTipsSelectionBar, OwnTipsSelectionHeader } from './list/selection';

function NoTips() {
  const t = useTranslation();
  const design = useDesign();
  // The page has just asked for them.
  const status = useLastStatus(
    useAppSelector((state) =>
      listed(valuesOf(getEditTipList(state))).length > 0 ? null : (state.memberTips.status ?? 'loading'),
    ),
  );
  if (status === 'loading')
    return <LoadingSpinner loaderSize={60} loaderColor={design.mainColor} containerStyle={styles.middle} />;
  return (
    <View style={styles.middle}>
      <View>
        <UnlessFailed status={status} request={fetchEditTips}>
          <Text style={styles.invitation}>{t('global-user:tipsEdit.list.createFirstTips')}</Text>
        </UnlessFailed>
      </View>
      <AddTipsButton design={design} />
    </View>
  );
}

function OwnTips({ fromMenu }: { readonly fromMenu?: boolean }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  useRequestOnMount(fetchEditTips);
  const { send } = useRequest();
  // The page may stay open for days, while the author goes on elsewhere.
  useEffect(
    () =>
      onAppStateChange((state) => {
        if (state === 'active') send(fetchEditTips());
      }),
    [send],
  );
  const [type, setType] = useState<TipsType>();
  /** The `cid` of each selected draft; nothing outside the selection mode. */
  const [selection, setSelection] = useState<readonly string[]>();
  const tips = listed(filterTipsByType(useAppSelector(getEditTipList), type));
  const drafts = filterTipsByType(useAppSelector(getDraftTipsList), type);
  // A draft that is sent meanwhile is none any more, and keeps its files.
  const selected = filterTipsByStatus(tips, 'draft').filter(({ cid }) => selection?.includes(cid));

  const toggle = ({ cid }: TipRecord) =>
    setSelection((cids) =>
      cids?.includes(cid) ? cids.filter((other) => other !== cid) : [...(cids ?? []), cid],
    );
  const askToDelete = () => {
    const hide = () => dispatch(hidePortal(PORTALS.DELETION_MODAL));
    const onConfirm = () => {
      hide();
      setSelection(undefined);
      dispatch(deleteLocalTips(selected));
    };
    const texts = {
      text: t('global-user:tipsEdit.list.suppressionModal'),
      confirmBtnText: t('global-user:validate'),
    };
    dispatch(showPortal(PORTALS.DELETION_MODAL, { ...texts, position: 'bottom', onClose: hide, onConfirm }));
  };

  return (
    <Page color={PAGE_COLOR}>
      {selection ? (
        <OwnTipsSelectionHeader count={selected.length} onClose={() => setSelection(undefined)} />
      ) : (
        <OwnTipsHeader
          type={type}
          showMenuButton={fromMenu}
          onTypeChange={setType}
          onEditPress={drafts.length > 0 ? () => setSelection([]) : undefined}
        />
      )}
      {tips.length > 0 ? (
        <OwnTipsSectionList
          key={String(!selection)}
          tips={tips}
          selection={selection}
          onPress={(tip) => (selection ? toggle(tip) : dispatch(goToEditTips({ tipsCid: tip.cid })))}
          onLongPress={(tip) => isDraftTips(tip) && toggle(tip)}
        />
      ) : (
        <NoTips />
      )}
      {selection ? (
        <OwnTipsSelectionBar
          onDelete={selected.length > 0 ? askToDelete : undefined}
          onSelectAll={
            selected.length !== drafts.length ? () => setSelection(drafts.map(({ cid }) => cid)) : undefined
          }
        />
      ) : (
        tips.length > 0 && <AddTipsButton design={design} style={styles.add} />
      )}
    </Page>
  );
}

/** The author's own tips by where they stand: to open one, begin one, or delete drafts. */
export const EditTipsListRoot = ({
  route,
}: {
  readonly route: { readonly params?: RouteParams['TipsEditList'] };
}) => (
  <RestWhenCovered>
    <OwnTips fromMenu={route.params?.fromMenu} />
  </RestWhenCovered>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
  invitation: { fontSize: 18, color: TEXT_COLOR },
  add: { position: 'absolute', right: 16, bottom: 16 },
});
