/*
 * Exports the gallery samples for lists, cards and lines of tips. The function under `controls`
 * receives a design and hands it, or just its main colour, to the samples that need it. Sample
 * tips come from one shared list, while the selectable line holds its own state so that a press
 * has a visible effect.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { TipsHorizontalList } from '../tips/TipsHorizontalList';
import { TipsShowMoreCard } from '../tips/TipsShowMoreCard';
import { TipsSmallColumn } from '../tips/TipsSmallColumn';
import { TipsViewLineItem } from '../tips/TipsViewLineItem';
import type { Family } from './family';
import { OpenedPage } from './OpenedPage';
import { TIPS } from './samples';

const COLUMN = { width: 300 } as const;
/**
 * Used alone for the card in a category, and spread with a margin of 6 for the card that ends the
 * horizontal list.
 */
const CARD = { width: 150, height: 200 } as const;

/**
 * The line item gets its selection from outside, so this wrapper keeps it: the first press turns
 * false into true, the next one back. It reads the fourth sample, so `TIPS` needs at least four
 * entries.
 */
function SelectableLine() {
  const [isSelected, setSelected] = useState(false);
  return (
    <TipsViewLineItem
      tip={TIPS[3]}
      isInEditMode
      isSelected={isSelected}
      onPress={() => setSelected(!isSelected)}
      style={COLUMN}
    />
  );
}

export const tips: Family = {
  title: 'Tips',
  ground: 'white',
  controls: (design) => ({
    TipsHorizontalList: {
      'with more to see': (
        <View style={{ width: '100%' }}>
          <TipsHorizontalList
            tips={TIPS}
            design={design}
            title="Tips of the week"
            ListFooterComponent={
              <TipsShowMoreCard design={design} remainingItems={12} style={{ ...CARD, margin: 6 }} />
            }
          />
        </View>
      ),
    },
    'navigation/actions': { 'after a press on a card': <OpenedPage /> },
    TipsShowMoreCard: {
      'in a category': (
        <TipsShowMoreCard design={design} remainingItems={4} categoryName="Garden and balcony" style={CARD} />
      ),
    },
    TipsSmallColumn: {
      'with tips': (
        <TipsSmallColumn tips={TIPS} subtitle mainColor={design.mainColor} containerStyle={COLUMN} />
      ),
      loading: <TipsSmallColumn tips={[]} isLoading mainColor={design.mainColor} containerStyle={COLUMN} />,
    },
    TipsViewLineItem: { 'to be selected': <SelectableLine /> },
  }),
};
