/** Gathers pieces of sound until there are `enough` bytes for a message. */
export function batcher(enough: number, send: (bytes: Uint8Array) => void) {
  const pieces: Uint8Array[] = [];
  let length = 0;

  function flush(): void {
    if (length === 0) return;
    // Not by `Buffer.concat`: all of the pool that its bytes lie in would be sent with them.
    const joined = new Uint8Array(length);
    let at = 0;
    for (const piece of pieces.splice(0)) {
      joined.set(piece, at);
      at += piece.length;
    }
    length = 0;
    send(joined);
  }

  return {
    push(piece: Uint8Array): void {
      pieces.push(piece);
      length += piece.length;
      if (length >= enough) flush();
    },
    flush,
  };
}
