const SUFFIXES = 36 ** 5;

/** Counted on from a random start, so that many of one moment all differ. */
let suffix = Math.floor(Math.random() * SUFFIXES);

/** For what the page makes and the server only keeps, such as an attack on a sheet or a wall. */
export function pieceId(prefix: string): string {
  suffix = (suffix + 1) % SUFFIXES;
  return prefix + Date.now().toString(36) + suffix.toString(36).padStart(5, "0");
}
