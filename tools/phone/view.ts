export type Props = Readonly<Record<string, unknown>>;

/** What the app draws natively. */
export interface View {
  readonly tag: number;
  readonly kind: string;
  readonly props: Props;
  readonly children: View[];
  /** What the app calls the view when an event belongs to it. */
  readonly owner: unknown;
}

/** What animations have set, by the view's tag: it holds over what the app has drawn. */
const animated = new Map<number, Props>();

export const setAnimated = ({ tag }: View, props: Props): void =>
  void animated.set(tag, { ...animated.get(tag), ...props });

export const propsOf = ({ tag, props }: View): Props => ({ ...props, ...animated.get(tag) });
