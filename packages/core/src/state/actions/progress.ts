export interface ProgressRequests {}

export interface ProgressActions {}
