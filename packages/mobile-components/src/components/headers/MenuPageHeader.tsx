import { StyleSheet } from 'react-native';
import { useDesign } from '../design/useDesign';
import { MenuButton } from './MenuButton';
import { PageHeader } from './PageHeader';

/** The header of a page that only the side menu leads to. */
export function MenuPageHeader({ title }: { readonly title: string }) {
  const design = useDesign();
  return <PageHeader title={title} button={<MenuButton design={design} style={styles.button} />} />;
}

const styles = StyleSheet.create({ button: { marginLeft: 16 } });
