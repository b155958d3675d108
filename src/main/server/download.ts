// Files from the server. These calls carry the token and no other header of the app's.
import { API_URL } from "./address";
import { bearer } from "./http";

interface Wish {
  /** For the whole exchange, down to the last byte. */
  timeoutMs: number;
  range?: string;
  /** Ends it sooner. */
  signal?: AbortSignal;
}

/** Answers as soon as the headers are there; null when they did not come. */
export function download(path: string, token: string, wish: Wish): Promise<Response | null> {
  const { timeoutMs, range, signal } = wish;
  const end = new AbortController();
  // Left to run out: only the reader knows when the body is over, and a late abort does nothing.
  setTimeout(() => end.abort(), timeoutMs).unref();
  if (signal?.aborted) end.abort();
  signal?.addEventListener("abort", () => end.abort());

  const headers = { ...bearer(token), ...(range && { Range: range }) };
  const call = { headers, redirect: "manual", signal: end.signal } as const;
  return fetch(API_URL + path, call).catch(() => null);
}
