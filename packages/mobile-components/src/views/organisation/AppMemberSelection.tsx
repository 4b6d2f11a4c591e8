/*
 * Lets a user with several organisations choose one in a card, and settles the matter unasked when
 * there are fewer than two. The exported component counts the configurations at its first render:
 * with two or more it shows the chooser, otherwise an effect dispatches the outcome and closes at
 * once. The chooser keeps the marked row in local state and hands the choice to the store only on
 * confirming. Which rows and whether the button can be pressed depend on the connection, on the
 * fetch of the configurations and on whose data the device holds.
 */
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { getDesignById, getDesignName, getIcon } from '@meridane/core/design/design';
import type { MemberConfigRecord } from '@meridane/core/design/records';
import { fetchConfig } from '@meridane/core/design/thunks';
import { logoutKeepingWork } from '@meridane/core/session/actionsLogout';
import { changeParentMember } from '@meridane/core/session/parentMember';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { DIVIDER_COLOR, EMPTY_COLOR, TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useConnected } from '../../components/device/useConnected';
import { useRequestUntilAnswered } from '../../components/errors/useRequestUntilAnswered';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CheckCircleIcon } from '../../components/icons/CheckCircleIcon';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { CardButton, CardText, CardTitle } from '../../components/modals/cardParts';
import { CachedImage } from '../../components/pictures/CachedImage';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';

interface AppMemberSelectionProps {
  readonly onClose: () => void;
}

/**
 * Declaration merging: adds this portal's key and props to the shared PortalProps, next to the
 * keys that other modules add in the same way.
 */
declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'app-member-selection': AppMemberSelectionProps;
  }
}

/**
 * One shared empty list. A fresh [] in the selector would be a new reference on each call and look
 * like a change to useAppSelector.
 */
const NONE: readonly MemberConfigRecord[] = [];
const getConfigs = ({ appContext }: RootState) => appContext.allConfigs ?? NONE;

/**
 * Reads the list when dispatched and takes its first entry. One configuration is switched to
 * directly; with none there is nothing to work for, so the session ends through logoutKeepingWork.
 */
const chooseUnasked = (): Thunk => (dispatch, getState) => {
  const [only] = getConfigs(getState());
  dispatch(only ? changeParentMember(only) : logoutKeepingWork());
};

interface RowProps {
  readonly config: MemberConfigRecord;
  readonly isSelected: boolean;
  readonly disabled: boolean;
  readonly onPress: () => void;
}

/**
 * One radio of the group. The check mark keeps its place in an unselected row and is only made
 * transparent, so the name has the same width whether the row is marked or not.
 */
function OrganisationRow({ config, isSelected, disabled, onPress }: RowProps) {
  const { mainColor } = useDesign();
  return (
    <OpacityTouchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, disabled && styles.outOfReach]}
    >
      <CachedImage url={getIcon(config.design?.companyLogo)} resizeMode="contain" style={styles.logo} />
      <Text numberOfLines={1} style={styles.name}>
        {getDesignName(config)}
      </Text>
      <CheckCircleIcon fill={mainColor} style={[styles.check, !isSelected && styles.unseen]} />
    </OpacityTouchable>
  );
}

function Chooser({ onClose }: AppMemberSelectionProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const moves = useCardMoves({ startsInPlace: true });
  const configs = useAppSelector(getConfigs);
  // useState takes the store's value at the first render only, so later changes of selectedDesign
  // don't move the user's mark. The inner hook still runs on each render, as hooks must.
  const [selectedId, setSelectedId] = useState(useAppSelector(({ appContext }) => appContext.selectedDesign));
  // Looked up on each render, not kept as an object: when the fetch replaces the records, the mark
  // follows the id to the new one.
  const selected = getDesignById(configs, selectedId);
  // The device holds only what belongs to the organisation in view.
  const current = useAppSelector(getCurrentOwnerMemberId);
  const hasFailed = useRequestUntilAnswered(fetchConfig);
  // useConnected stands on the left of the || so that it runs on each render. A failed fetch
  // counts the same as no connection.
  const isOutOfReach = !useConnected() || hasFailed;
  const isAsking = useAppSelector(({ appContext }) => appContext.fetchConfigLoading);
  // The organisation already on the device can be opened even offline; another needs a connection
  // and a finished fetch. Offline with A current, A can be confirmed and B's row is disabled.
  // Online during the fetch, B can be marked, but the button waits and the spinner shows. With
  // nothing selected and no current owner, both sides may be undefined and equal, which is why the
  // button and confirm test selected too.
  const canOpen = selected?._memberId === current || (!isOutOfReach && !isAsking);
  const confirm = () => {
    if (!selected) return;
    dispatch(changeParentMember(selected));
    moves.close(onClose);
  };
  const title = t('global-user:selectParentMember.title');
  return (
    <CardModal label={title} moves={moves} style={styles.card}>
      <CardTitle>{title}</CardTitle>
      <ScrollView
        role="radiogroup"
        aria-label={title}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
      >
        {configs.map((config, index) => (
          <OrganisationRow
            key={config._memberId ?? index}
            config={config}
            isSelected={config === selected}
            disabled={isOutOfReach && config._memberId !== current}
            onPress={() => setSelectedId(config._id)}
          />
        ))}
      </ScrollView>
      {isOutOfReach ? (
        <CardText role="status">{t('global-user:login.networkUnavailable')}</CardText>
      ) : (
        selected && !canOpen && <LoadingSpinner loaderSize={24} loaderColor={mainColor} />
      )}
      <CardButton
        text={t('global-user:selectParentMember.button')}
        disabled={!selected || !canOpen}
        onPress={confirm}
        btnStyle={styles.confirm}
      />
    </CardModal>
  );
}

/** Asks for which organisation the user works, if there is a choice. It is left only by confirming. */
export function AppMemberSelectionWithProps({ onClose }: AppMemberSelectionProps) {
  const dispatch = useAppDispatch();
  // Settled at the first render: two configurations give true, one or none give false. A list that
  // changes later neither takes the open card away nor brings one up.
  const [mustAsk] = useState(useAppSelector((state) => getConfigs(state).length > 1));
  // onClose is a dependency, so it must keep its identity while this is mounted: a new function
  // would make the unasked choice run again. openMemberSelection makes it once for each opening.
  useEffect(() => {
    if (mustAsk) return;
    dispatch(chooseUnasked());
    onClose();
  }, [dispatch, mustAsk, onClose]);
  return mustAsk && <Chooser onClose={onClose} />;
}

/**
 * The list gets at most 360 of the card's 600, so many organisations scroll while title and button
 * stay in view.
 */
const styles = StyleSheet.create({
  card: { minHeight: 360, maxHeight: 600, gap: 16, paddingVertical: 24 },
  list: { maxHeight: 360 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    marginHorizontal: 20,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderColor: DIVIDER_COLOR,
  },
  outOfReach: { opacity: 0.4 },
  logo: { width: 40, height: 40, borderRadius: 4, backgroundColor: EMPTY_COLOR },
  name: { flex: 1, fontSize: 16, color: TEXT_COLOR },
  check: { width: 22, height: 22 },
  unseen: { opacity: 0 },
  confirm: { width: 240, alignSelf: 'center' },
});
