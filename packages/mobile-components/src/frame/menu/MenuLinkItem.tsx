import { linkPressed } from '@meridane/core/context/actions';
import type { MenuItem } from '@meridane/core/design/records';
import { openAddress } from '@meridane/platform/links';
import { Picture } from '@meridane/platform/picture';
import Link from 'lucide-react-native/icons/link';
import { useMemo } from 'react';
import { View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import type { IconComponent } from '../../components/icons/iconProps';
import { lineIcon } from '../../components/icons/lineIcon';
import { SvgFromXml } from '../../components/icons/SvgFromXml';
import { useAppDispatch } from '../../components/state/hooks';
import { SideMenuItem } from './SideMenuItem';

const LinkIcon = lineIcon(Link);

/** An organisation gives its icon as a drawing or as the address of a picture. */
function iconOf(icon: unknown): IconComponent {
  if (typeof icon !== 'string') return LinkIcon;
  if (icon.trimStart().startsWith('<')) return (props) => <SvgFromXml xml={icon} {...props} />;
  if (!/^(https?|data):/.test(icon)) return LinkIcon;
  return ({ style }) => (
    <View style={style}>
      <Picture source={icon} resizeMode="contain" style={{ width: '100%', height: '100%' }} />
    </View>
  );
}

/** A link that the organisation has put into its menu. */
export function MenuLinkItem({ item }: { readonly item: MenuItem }) {
  const dispatch = useAppDispatch();
  const design = useDesign();
  const { link = '', label = link, icon, _blank } = item;
  const Icon = useMemo(() => iconOf(icon), [icon]);

  const open = () => {
    if (!link) return;
    // A phone without an app for the address has nothing to show.
    if (_blank) openAddress(link).catch(() => undefined);
    else dispatch(linkPressed(link));
  };
  return <SideMenuItem design={design} Icon={Icon} label={label} pageName={link} onPress={open} />;
}
