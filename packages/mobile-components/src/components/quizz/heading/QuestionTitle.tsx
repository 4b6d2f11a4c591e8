import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MDRender } from '../../markdown/MDRender';
import type { MarkdownRules } from '../../markdown/rules';

interface QuestionTitleProps {
  /** Markdown. */
  readonly content?: string | null;
  readonly design: Design;
  /** False releases the sounds in the title. */
  readonly isActive?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

const BARE: MarkdownRules = {
  textgroup: (_node, children) => children,
  paragraph: (_node, children) => children,
};

export function QuestionTitle({ content, design, isActive, containerStyle }: QuestionTitleProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      <MDRender
        design={design}
        text={(content ?? '').trim().replace(/\r?\n/, '')}
        isActive={isActive}
        renderStyle={{ root: styles.root, text: { ...styles.text, color: design.mainColor } }}
        renderRules={BARE}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', padding: '5%' },
  root: { width: '100%', color: '#383838' },
  text: { width: '100%', textAlign: 'center', fontWeight: 'bold', fontSize: 15, lineHeight: 19 },
});
