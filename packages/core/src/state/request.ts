/** An entry of the table of requests: what a request is asked with and what the server answers. */
export interface Request<Data, Body> {
  readonly data: Data;
  readonly body: Body;
}
