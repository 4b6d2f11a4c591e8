import type { Design } from '@meridane/core/design/records';
import { cloneElement, isValidElement, memo, type ReactNode, useMemo } from 'react';
import { defaultRules, type MarkdownRules, type RuleContext } from './rules';
import { defaultStyles, type MarkdownStyles } from './styles';
import { type MarkdownNode, parseMarkdown } from './tree';

interface MDRenderProps {
  readonly design: Pick<Design, 'mainColor'>;
  readonly text: string | null | undefined;
  /** False releases the sounds in the text. */
  readonly isActive?: boolean;
  /** Each entry replaces the one of the same name, whole. */
  readonly renderStyle?: Partial<MarkdownStyles>;
  /** Each replaces the rule of the same node name. */
  readonly renderRules?: MarkdownRules;
}

function draw(node: MarkdownNode, rules: MarkdownRules, context: RuleContext): ReactNode {
  const inside = { ...context, parents: [node, ...context.parents] };
  const children = node.children.map((child, key) => {
    const drawn = draw(child, rules, inside);
    return isValidElement(drawn) ? cloneElement(drawn, { key }) : drawn;
  });
  const rule = rules[node.type];
  return rule ? rule(node, children, context) : children;
}

/** Draws a text that an author has written in markdown. */
export const MDRender = memo(function MDRender({
  design: { mainColor },
  text,
  isActive = true,
  renderStyle,
  renderRules,
}: MDRenderProps) {
  const tree = useMemo(() => (typeof text === 'string' ? parseMarkdown(text) : null), [text]);
  if (!tree) return null;
  const styles = { ...defaultStyles(mainColor), ...renderStyle };
  return draw(tree, { ...defaultRules, ...renderRules }, { styles, mainColor, isActive, parents: [] });
});
