import { upperCase } from '@meridane/core/i18n/letterCase';
import { getTipCategories } from '@meridane/core/tips/selectors';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { FieldLabel } from '../../../components/fields/formParts';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { useChangeTip, useEditedTip } from '../editedTip';
import { CategoryMultiChooserModal } from './CategoryMultiChooserModal';

interface CategoryChipProps {
  readonly text: string;
  /** Its ground. */
  readonly mainColor: string;
  readonly secondaryColor: string;
  readonly onRemove: () => void;
}

function CategoryChip({ text, mainColor, secondaryColor, onRemove }: CategoryChipProps) {
  const t = useTranslation();
  return (
    <View style={[styles.chip, { backgroundColor: mainColor, borderColor: secondaryColor }]}>
      <Text numberOfLines={1} style={[styles.name, { color: secondaryColor }]}>
        {text}
      </Text>
      <OpacityTouchable
        accessibilityLabel={`${t('global-user:delete')} ${text}`}
        hitSlop={10}
        onPress={onRemove}
        style={[styles.remove, { backgroundColor: secondaryColor }]}
      >
        <CloseIcon fill={mainColor} style={styles.cross} />
      </OpacityTouchable>
    </View>
  );
}

/** The categories of the tip, in the order in which its author chose them. */
export function TipCategories() {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const tip = useEditedTip();
  const categories = useAppSelector((state) => getTipCategories(state, tip));
  const changeTip = useChangeTip();
  const [isChoosing, setChoosing] = useState(false);

  const remove = (id: string) =>
    changeTip((stored) => ({
      ...stored,
      _categoryIds: stored._categoryIds?.filter((other) => other !== id),
    }));
  const open = () => setChoosing(true);
  const choose = (_categoryIds: readonly string[]) => {
    setChoosing(false);
    changeTip((stored) => ({ ...stored, _categoryIds }));
  };
  return (
    <View>
      <FieldLabel>{t('global-user:tipsEdit.content.categories')}</FieldLabel>
      <View style={styles.chips}>
        {categories.map(({ _id, name }) => (
          <CategoryChip
            key={_id}
            text={upperCase(name ?? '')}
            mainColor={mainColorText}
            secondaryColor={mainColor}
            onRemove={() => remove(_id)}
          />
        ))}
        <ActionButton
          text={t('global-user:tipsEdit.content.addCategories')}
          bgColor={mainColor}
          textColor={mainColorText}
          btnStyle={styles.add}
          textStyle={styles.addText}
          onPress={open}
        />
      </View>
      {isChoosing && <CategoryMultiChooserModal selectedCategories={tip._categoryIds} onValidate={choose} />}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    height: 30,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    paddingRight: 5,
    borderWidth: 1,
    borderRadius: 15,
  },
  name: { flexShrink: 1, fontSize: 12, fontWeight: '700' },
  remove: { width: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 8, height: 8 },
  add: { height: 30 },
  addText: { fontSize: 14 },
});
