export interface LessonsRequests {}

export interface LessonsActions {}
