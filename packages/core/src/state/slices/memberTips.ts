export type MemberTipsState = Readonly<Record<string, unknown>>;

export const initialMemberTips: MemberTipsState = {};
