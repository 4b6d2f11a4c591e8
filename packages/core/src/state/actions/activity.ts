export interface ActivityRequests {}

export interface ActivityActions {}
