import { MIB } from "../../../bridge/uploads";

const CACHE_LIMIT_BYTES = 150 * MIB;

export interface Media {
  bytes: Uint8Array<ArrayBuffer>;
  type: string;
}

/** First in, first out: a picture that changes comes under a new address, and the old one ages out. */
function createCache(owner: string) {
  const entries = new Map<string, Media>();
  let total = 0;

  function forget(address: string): void {
    total -= entries.get(address)?.bytes.length ?? 0;
    entries.delete(address);
  }

  return {
    owner,
    recall: (address: string) => entries.get(address),
    remember(address: string, media: Media): void {
      forget(address);
      entries.set(address, media);
      total += media.bytes.length;
      for (const oldest of entries.keys()) {
        if (total <= CACHE_LIMIT_BYTES) break;
        forget(oldest);
      }
    },
  };
}

let cache: ReturnType<typeof createCache> | undefined;

/**
 * The cache of this session; an earlier session's is dropped. Take it before fetching: what arrives
 * after somebody else has signed in then lands in the dropped one, and never reaches them.
 */
export function cacheOf(token: string) {
  if (cache?.owner !== token) cache = createCache(token);
  return cache;
}
