import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { HeaderBackButton } from '../../../components/buttons/HeaderBackButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { CompactSearchField } from '../../../components/fields/CompactSearchField';
import { PageHeader } from '../../../components/headers/PageHeader';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { SearchIcon } from '../../../components/icons/icons';
import { HeaderBar } from '../../../components/layout/HeaderBar';

interface TeamUserStatsHeaderProps {
  readonly title: string;
  readonly placeholder: string;
  readonly text: string;
  readonly onSearch: (text: string) => void;
}

export function TeamUserStatsHeader({ title, placeholder, text, onSearch }: TeamUserStatsHeaderProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const [isOpen, setOpen] = useState(false);
  if (!isOpen) {
    return (
      <PageHeader
        title={title}
        button={<HeaderBackButton color={mainColor} />}
        end={
          <OpacityTouchable
            accessibilityLabel={placeholder}
            onPress={() => setOpen(true)}
            style={styles.button}
          >
            <SearchIcon fill={mainColor} style={styles.search} />
          </OpacityTouchable>
        }
      />
    );
  }
  const close = () => {
    setOpen(false);
    onSearch('');
  };
  return (
    <HeaderBar>
      <CompactSearchField
        autoFocus
        value={text}
        placeholder={placeholder}
        onChange={onSearch}
        onSubmit={Keyboard.dismiss}
        style={styles.field}
      />
      <OpacityTouchable accessibilityLabel={t('global-user:close')} onPress={close} style={styles.button}>
        <CloseIcon fill={mainColor} style={styles.cross} />
      </OpacityTouchable>
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  search: { width: 25, height: 25 },
  cross: { width: 20, height: 20 },
  field: { flex: 1, marginLeft: 16 },
});
