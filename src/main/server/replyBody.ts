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
  // Not `for await`: its first use over a body would hold up the first screen by some 4 ms.
  const reader = reply.body?.getReader();
  try {
    while (reader) {
      const { done, value } = await reader.read();
      if (done) break;
      size += value.length;
      if (size > maxBytes) {
        reader.cancel().catch(() => {});
        return "too large";
      }
      chunks.push(value);
    }
  } catch {
    return "broken";
  }
  return Buffer.concat(chunks, size);
}
