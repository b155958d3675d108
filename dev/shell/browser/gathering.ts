import type { Frame } from "../page/wire";

/**
 * Sends the texts of one turn of the event loop as one frame, a line each, and keeps their order
 * with any bytes between them. Chromium makes a task of every frame that comes in, and paints only
 * when it has worked through those before.
 */
export function gathering(send: (frame: Frame) => void): (frame: Frame) => void {
  const lines: string[] = [];

  function flush(): void {
    if (lines.length > 0) send(lines.splice(0).join("\n"));
  }

  return (frame) => {
    if (typeof frame !== "string") {
      flush();
      send(frame);
    } else if (lines.push(frame) === 1) {
      setImmediate(flush);
    }
  };
}
