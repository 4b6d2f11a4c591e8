import { useMemo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { type JsxAST, parse, SvgAst, type XmlAST } from 'react-native-svg';
import { inlineStyles } from 'react-native-svg/css';
import { TEXT_COLOR } from '../design/colors';

interface SvgFromXmlProps {
  readonly xml: string | null | undefined;
  readonly style?: StyleProp<ViewStyle>;
  /** For the parts that name no colour of their own. */
  readonly fill?: string;
}

/** What a drawing from outside has no business to set: these would reach the components as code or end in an error. */
const FOREIGN = /^(on|(ref|key|children|dangerouslySetInnerHTML)$)/i;

function clean(element: XmlAST): XmlAST {
  for (const name of Object.keys(element.props)) if (FOREIGN.test(name)) delete element.props[name];
  for (const child of element.children) if (typeof child === 'object') clean(child);
  return element;
}

function read(xml: string | null | undefined): JsxAST | null {
  if (!xml) return null;
  try {
    return parse(xml, (document) => inlineStyles(clean(document)));
  } catch {
    return null;
  }
}

/** Draws what the text describes, element by element; nothing when it can't be read. */
export function SvgFromXml({ xml, style, fill = TEXT_COLOR }: SvgFromXmlProps) {
  const drawing = useMemo(() => read(xml), [xml]);
  const { width, height } = StyleSheet.flatten(style) ?? {};
  const size = { ...(width !== undefined && { width }), ...(height !== undefined && { height }) };
  // A drawing made of lines says that nothing is filled.
  const ownFill = drawing?.props.fill === 'none' ? 'none' : fill;
  return <SvgAst ast={drawing} override={{ fill: ownFill, style, ...size }} />;
}
