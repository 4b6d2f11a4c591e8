export type CommentState = Readonly<Record<string, unknown>>;

export const initialComment: CommentState = {};
