import { getChapterQualityReport } from '@meridane/core/authoring/quality/chapterReport';
import { hasErrorOn } from '@meridane/core/authoring/quality/report';
import { withNotion } from '@meridane/core/tips/edits';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useChangeTip, useEditedTip } from '../editedTip';
import { DebouncedTextField } from './DebouncedTextField';
import { TipCategories } from './TipCategories';

interface TipContentFormProps {
  /** Stands between the text and the categories. */
  readonly cover?: ReactNode;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** What every tip has: a title, a text, and categories. */
export function TipContentForm({ cover, containerStyle }: TipContentFormProps) {
  const t = useTranslation();
  const { notion } = useEditedTip();
  const changeTip = useChangeTip();
  const report = getChapterQualityReport(notion ?? {});
  const field = (name: 'name' | 'content') => ({
    value: notion?.[name],
    error: hasErrorOn(report, name) ? t('global-user:requiredField') : undefined,
    onChangeText: (text: string) =>
      changeTip((tip) => ((tip.notion?.[name] ?? '') === text ? tip : withNotion(tip, { [name]: text }))),
  });
  return (
    <View style={[styles.form, containerStyle]}>
      <DebouncedTextField {...field('name')} label={t('global-user:tipsEdit.content.title')} />
      <DebouncedTextField
        {...field('content')}
        label={t('global-user:tipsEdit.content.content')}
        multiline
        style={styles.text}
      />
      {cover}
      <TipCategories />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 6 }, text: { height: 130 } });
