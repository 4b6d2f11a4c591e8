export interface FilesRequests {}

export interface FilesActions {}
