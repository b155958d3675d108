export type ApiError =
  | "unauthorized"
  | "unreachable"
  | "update_required"
  | "paused"
  | "invalid"
  | "forbidden"
  | "not_found"
  | "conflict"
  | "too_many_requests"
  | "server_error";

export interface ApiFailure<Word extends string = ApiError> {
  ok: false;
  error: Word;
  /** A sentence for the user. */
  message: string;
  /** A sentence for each form field that the server objected to. */
  fields?: Record<string, string>;
}

/** The answer of every operation that reaches the server. */
export type ApiResult<Data, Word extends string = ApiError> =
  { ok: true; data: Data } | ApiFailure<Word>;

/** The answer to a call from a foreign page, or with an argument that fails its check. */
export const REFUSED: ApiFailure = {
  ok: false,
  error: "invalid",
  message: "Something about that request was off.",
};

export const SERVER_ERROR = "Something went wrong on our end. Try again in a moment.";

/** A success of the server's whose data is not what was asked for. */
export const UNREADABLE: ApiFailure = {
  ok: false,
  error: "server_error",
  message: SERVER_ERROR,
};
