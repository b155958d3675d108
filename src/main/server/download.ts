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
  return fetch(API_URL + path, { headers, signal: end.signal }).catch(() => null);
}

export const contentType = (reply: Response): string => reply.headers.get("content-type") ?? "";

export const announcesMore = (reply: Response, maxBytes: number): boolean =>
  Number(reply.headers.get("content-length")) > maxBytes;

/** Frees the connection of a reply that nobody is going to read. */
export function discard(reply: Response): void {
  reply.body?.cancel().catch(() => {});
}

/** The whole body. It stops reading at the limit, whatever length was announced. */
export async function readBody(
  reply: Response,
  maxBytes: number,
): Promise<Uint8Array<ArrayBuffer> | "too large" | "broken"> {
  if (announcesMore(reply, maxBytes)) {
    discard(reply);
    return "too large";
  }
  const chunks: Uint8Array[] = [];
  let size = 0;
  try {
    for await (const chunk of reply.body ?? []) {
      size += chunk.length;
      if (size > maxBytes) return "too large";
      chunks.push(chunk);
    }
  } catch {
    return "broken";
  }
  return Buffer.concat(chunks, size);
}
