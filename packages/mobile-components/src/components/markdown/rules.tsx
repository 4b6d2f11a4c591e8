import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AudioPlayer } from '../audio/AudioPlayer';
import { Text } from '../text/Text';
import { MDImage } from './MDImage';
import { MDLink } from './MDLink';
import { MDQuote } from './MDQuote';
import type { MarkdownStyles } from './styles';
import type { MarkdownNode } from './tree';

export interface RuleContext {
  readonly styles: MarkdownStyles;
  readonly mainColor: string;
  /** The nodes around this one, the nearest first. */
  readonly parents: readonly MarkdownNode[];
  /** False releases the sounds. */
  readonly isActive: boolean;
}

/** Draws a node around its children, which are drawn already. */
export type MarkdownRule = (node: MarkdownNode, children: ReactNode, context: RuleContext) => ReactNode;

export type MarkdownRules = Readonly<Partial<Record<string, MarkdownRule>>>;

const wordsOf = ({ type, content, children }: MarkdownNode): string =>
  type === 'softbreak' ? ' ' : content + children.map(wordsOf).join('');

const inStyle =
  (name: keyof MarkdownStyles): MarkdownRule =>
  (_node, children, { styles }) => <Text style={styles[name]}>{children}</Text>;

const box: MarkdownRule = (_node, children) => <View style={own.box}>{children}</View>;

const list: MarkdownRule = (_node, children) => (
  <View role="list" style={own.box}>
    {children}
  </View>
);

const code: MarkdownRule = ({ content }, _children, { styles }) => (
  <Text style={[{ color: styles.root.color }, styles.codeBlock]}>{content.replace(/\n$/, '')}</Text>
);

/** By node name. A node without a rule is drawn as its children. */
export const defaultRules: MarkdownRules = {
  root: (_node, children, { styles }) => <View style={styles.root}>{children}</View>,
  paragraph: (_node, children, { styles }) => <View style={styles.paragraph}>{children}</View>,
  textgroup: box,
  inline: (_node, children, { styles, parents }) => {
    const heading = parents.find(({ type }) => type.startsWith('heading'))?.type;
    return (
      <Text
        accessibilityRole={heading ? 'header' : undefined}
        style={[
          { color: styles.root.color },
          styles.text,
          heading !== undefined && styles.heading,
          heading === 'heading1' && styles.heading1,
        ]}
      >
        {children}
      </Text>
    );
  },
  text: ({ content }) => content,
  softbreak: () => '\n',
  hardbreak: (_node, _children, { styles }) => <View style={styles.hardbreak} />,
  hr: (_node, _children, { styles }) => <View style={styles.hr} />,
  em: inStyle('em'),
  strong: inStyle('strong'),
  s: inStyle('u'),
  code_inline: ({ content }, _children, { styles }) => <Text style={styles.superScript}>{content}</Text>,
  code_block: code,
  fence: code,
  link: (node, children, { styles, mainColor }) =>
    node.href ? (
      <MDLink href={node.href} color={mainColor} style={styles.a}>
        {wordsOf(node)}
      </MDLink>
    ) : (
      children
    ),
  blockquote: (_node, children, { mainColor }) => <MDQuote color={mainColor}>{children}</MDQuote>,
  bullet_list: list,
  ordered_list: list,
  list_item: ({ number }, children, { styles }) => (
    <View role="listitem" style={number === undefined ? styles.listUnorderedItem : styles.listOrderedItem}>
      {number === undefined ? (
        <View style={styles.listUnorderedItemIcon} />
      ) : (
        <Text style={styles.listOrderedItemIcon}>{`${number}.`}</Text>
      )}
      <View style={styles.listItem}>{children}</View>
    </View>
  ),
  // The authoring tools write a sound as a picture named "audio".
  image: ({ content, src = '', href }, _children, { isActive }) =>
    content.startsWith('audio') ? (
      <View style={own.sound}>
        <AudioPlayer key={src} uri={src} isActive={isActive} />
      </View>
    ) : (
      <MDImage url={src} href={href} accessibilityLabel={content} />
    ),
};

const own = StyleSheet.create({
  box: { maxWidth: '100%' },
  sound: { width: '100%', flexDirection: 'row', justifyContent: 'center', paddingVertical: 5 },
});
