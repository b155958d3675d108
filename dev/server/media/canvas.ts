import type { Size } from "./pictureSize";
import { colourOf } from "./png";

export interface Shape {
  x: number;
  y: number;
  /** Half its width and half its height. */
  wide: number;
  tall: number;
  /** Clockwise, in radians. */
  turn: number;
  /** A triangle with its tip at the top, in place of an oval. */
  pointed?: boolean;
  colour: number;
}

/** Where lengths of 1 lead to, in pixels. */
export interface View {
  x: number;
  y: number;
  scale: number;
  turn: number;
}

/** How far outside a shape a point lies, in the shape's own lengths. */
function distance(across: number, down: number, { wide, tall, pointed }: Shape): number {
  if (!pointed) {
    return (Math.sqrt((across / wide) ** 2 + (down / tall) ** 2) - 1) * Math.min(wide, tall);
  }
  const slope = wide / (2 * tall);
  const side = (Math.abs(across) - slope * (down + tall)) / Math.sqrt(1 + slope ** 2);
  return Math.max(side, down - tall);
}

/** Lays flat shapes over a ground, or over nothing, in rows as `movingPng` takes them. */
export function createCanvas({ width, height }: Size, ground?: Buffer) {
  const rowLength = 1 + 4 * width;
  const rows = ground ? Buffer.from(ground) : Buffer.alloc(rowLength * height);

  function draw(shape: Shape, view: View): void {
    const { scale } = view;
    const turn = view.turn + shape.turn;
    const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
    const middleX =
      view.x + scale * (shape.x * Math.cos(view.turn) - shape.y * Math.sin(view.turn));
    const middleY =
      view.y + scale * (shape.x * Math.sin(view.turn) + shape.y * Math.cos(view.turn));
    const furthest = shape.pointed ? Math.hypot : Math.max;
    const reach = scale * furthest(shape.wide, shape.tall) + 1;
    const [red, green, blue] = colourOf(shape.colour);

    const [left, right] = [Math.max(0, middleX - reach), Math.min(width, middleX + reach)];
    const [top, bottom] = [Math.max(0, middleY - reach), Math.min(height, middleY + reach)];
    for (let y = Math.floor(top); y < bottom; y++) {
      for (let x = Math.floor(left); x < right; x++) {
        const dx = (x + 0.5 - middleX) / scale;
        const dy = (y + 0.5 - middleY) / scale;
        const outside = distance(dx * cos + dy * sin, dy * cos - dx * sin, shape) * scale;
        if (outside >= 0.5) continue;
        const cover = Math.min(1, 0.5 - outside);
        const at = y * rowLength + 1 + 4 * x;
        const under = (rows[at + 3] ?? 0) / 255;
        const opacity = cover + under * (1 - cover);
        const share = cover / opacity;
        rows[at] = (rows[at] ?? 0) * (1 - share) + red * share;
        rows[at + 1] = (rows[at + 1] ?? 0) * (1 - share) + green * share;
        rows[at + 2] = (rows[at + 2] ?? 0) * (1 - share) + blue * share;
        rows[at + 3] = 255 * opacity;
      }
    }
  }

  return { rows, draw };
}
