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

/**
 * Each drawing in the middle of its cell, in place of what the canvas showed. Painted aside and handed
 * over as pixels: a canvas of the page would only note the shapes, and fill them in the next frame.
 */
export function paint(canvas: HTMLCanvasElement, drawings: (Drawing | null)[], cells: Cells): void {
  const { columns, size, box } = cells;
  const [pixels] = box.devicePixelContentBoxSize;
  if (!pixels?.inlineSize || !pixels.blockSize) return;
  const sheet = new OffscreenCanvas(pixels.inlineSize, pixels.blockSize);
  const context = sheet.getContext("2d");
  if (!context) return;
  const side = (size * sheet.width) / box.contentRect.width;
  const pitch = sheet.width / columns;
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
  canvas.getContext("bitmaprenderer")?.transferFromImageBitmap(sheet.transferToImageBitmap());
  // Nothing else about the element tells that it has its pixels.
  canvas.dataset.painted = "";
}
