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

export const NO_CONTENT: Reply = { status: 204 };
export const NOT_FOUND = failure(404, "not_found", "There's nothing here.");

/** The bytes, or the part of them that a "Range" header asks for. */
export function file(bytes: Uint8Array, type: string, range = ""): Reply {
  const size = bytes.length;
  const headersFor = ({ length }: Uint8Array) => ({
    "content-type": type,
    "content-length": String(length),
    "accept-ranges": "bytes",
  });
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return { status: 200, body: bytes, headers: headersFor(bytes) };

  // Without a start, the number counts from the end.
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (first > last) return { status: 416, headers: { "content-range": `bytes */${size}` } };
  const body = bytes.subarray(first, last + 1);
  const headers = { ...headersFor(body), "content-range": `bytes ${first}-${last}/${size}` };
  return { status: 206, body, headers };
}

/** Always under the one type that the host takes; `media/pictureSize.ts` tells why that works. */
export const picture = (bytes: Uint8Array | null | undefined): Reply =>
  bytes ? file(bytes, "image/webp") : NOT_FOUND;
