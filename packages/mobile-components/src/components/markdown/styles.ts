import { memo } from '@meridane/core/common/memo';
import type { TextStyle } from 'react-native';

const LIMITED = { maxWidth: '100%' } as const;
const BODY = { fontSize: 18, letterSpacing: -0.15, lineHeight: 22 } as const;
const ITEM = {
  ...LIMITED,
  flexDirection: 'row',
  justifyContent: 'flex-start',
  alignItems: 'flex-start',
} as const;

const defaults = (mainColor: string) =>
  ({
    root: { ...LIMITED, color: '#383838' },
    text: { ...LIMITED, ...BODY },
    paragraph: { ...LIMITED, width: '100%', marginTop: 5, marginBottom: 5 },
    /** Of every level; the first has its own on top. */
    heading: { fontWeight: 'bold' },
    heading1: { ...LIMITED, fontSize: 24, fontWeight: 'bold', lineHeight: 28 },
    a: {},
    em: { fontStyle: 'italic' },
    strong: { ...LIMITED, fontSize: 18, fontWeight: 'bold', letterSpacing: -0.15, color: mainColor },
    codeBlock: { ...LIMITED, ...BODY },
    listOrderedItem: ITEM,
    listUnorderedItem: ITEM,
    listOrderedItemIcon: {
      ...LIMITED,
      ...BODY,
      fontWeight: 'bold',
      color: mainColor,
      minWidth: 25,
      marginTop: 5,
    },
    listUnorderedItemIcon: {
      ...LIMITED,
      width: 10,
      height: 10,
      borderRadius: 5,
      marginTop: 10,
      marginRight: 15,
      backgroundColor: mainColor,
    },
    // It grows as well: pictures and sounds take their width from it.
    listItem: { ...LIMITED, flexGrow: 1, flexShrink: 1, flexBasis: 'auto' },
    /** The authoring tools write underlined words as struck through. */
    u: { color: mainColor, textDecorationLine: 'underline' },
    /** Code within a line. */
    superScript: { fontSize: 18, lineHeight: 22 },
    hardbreak: { width: '100%', height: 1 },
    hr: { height: 1, marginVertical: 10, backgroundColor: '#dfdfdf' },
  }) satisfies Record<string, TextStyle>;

export type MarkdownStyles = Readonly<Record<keyof ReturnType<typeof defaults>, TextStyle>>;

export const defaultStyles: (mainColor: string) => MarkdownStyles = memo(defaults);
