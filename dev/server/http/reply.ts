export interface Reply {
  status: number;
  /** Bytes go out as they are, anything else as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
}

export const ok = (body: unknown): Reply => ({ status: 200, body });

export const failure = (status: number, error: string, message: string): Reply => ({
  status,
  body: { error, message },
});

export const picture = (webp: Uint8Array): Reply => ({
  status: 200,
  body: webp,
  headers: { "content-type": "image/webp" },
});

export const NO_CONTENT: Reply = { status: 204 };
export const NOT_FOUND = failure(404, "not_found", "There's nothing here.");
