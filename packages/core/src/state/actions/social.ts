export interface SocialRequests {}

export interface SocialActions {}
