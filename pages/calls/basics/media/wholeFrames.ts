/** A frame holds one sample for each channel. What is cut off goes before the next chunk. */
export function createCutter(frameBytes: number) {
  let rest = new Uint8Array();

  return (chunk: Uint8Array): Uint8Array<ArrayBuffer> => {
    const bytes = new Uint8Array(rest.length + chunk.length);
    bytes.set(rest);
    bytes.set(chunk, rest.length);
    const whole = bytes.length - (bytes.length % frameBytes);
    rest = bytes.slice(whole);
    return bytes.subarray(0, whole);
  };
}
