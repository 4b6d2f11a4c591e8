export type MemberDesignState = Readonly<Record<string, unknown>>;

export const initialMemberDesign: MemberDesignState = {};
