/*
 * Offers the groups of a manager in the common element chooser, as a filter. The caller owns the
 * list and both callbacks; this adds the title and finds the active entry.
 */
import { useTranslation } from '../../components/i18n/useTranslation';
import { type ChooserEntry, ElementChooserModal } from '../../components/modals/ElementChooserModal';

interface ManagerGroupsModalProps {
  readonly data: readonly (ChooserEntry & { readonly isSelected: boolean })[];
  readonly selectedGroupId: string;
  readonly onChoose: (entry: ChooserEntry) => void;
  readonly onClose: () => void;
}

/**
 * Merged into the core's `PortalProps`, so that this name is tied to these props.
 */
declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'manager-groups-modal': ManagerGroupsModalProps;
  }
}

/**
 * The first entry marked as selected becomes the active one; with none marked, `activeValue` is
 * undefined.
 */
export function ManagerGroupsModal({ data, onChoose, onClose }: ManagerGroupsModalProps) {
  const t = useTranslation();
  return (
    <ElementChooserModal
      title={t('global-user:team.filterModal.filter')}
      data={data}
      activeValue={data.find(({ isSelected }) => isSelected)?.key}
      onChoose={onChoose}
      onClose={onClose}
    />
  );
}
