export interface TipsRequests {}

export interface TipsActions {}
