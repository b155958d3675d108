import type { Drawing } from "./drawings";

/** The side of the square that outlines are given in. */
const UNITS = 36;

interface Cells {
  columns: number;
  /** Of one picture, in CSS pixels. */
  size: number;
  /** The canvas as it is laid out. */
  box: ResizeObserverEntry;
}

/** Each drawing in the middle of its cell, in place of what the canvas showed. */
export function paint(canvas: HTMLCanvasElement, drawings: (Drawing | null)[], cells: Cells): void {
  const { columns, size, box } = cells;
  const [pixels] = box.devicePixelContentBoxSize;
  const context = canvas.getContext("2d");
  if (!pixels || !context) return;
  canvas.width = pixels.inlineSize;
  canvas.height = pixels.blockSize;
  const side = (size * canvas.width) / box.contentRect.width;
  const pitch = canvas.width / columns;
  const edgeOf = (step: number) => Math.round((step + 0.5) * pitch - side / 2);

  for (const [cell, drawing] of drawings.entries()) {
    const [left, top] = [edgeOf(cell % columns), edgeOf(Math.floor(cell / columns))];
    for (const { fill, outline, opacity = 1, rule, matrix } of drawing ?? []) {
      context.setTransform(side / UNITS, 0, 0, side / UNITS, left, top);
      if (matrix) context.transform(...matrix);
      context.fillStyle = fill;
      context.globalAlpha = opacity;
      context.fill(new Path2D(outline), rule);
    }
  }
}
