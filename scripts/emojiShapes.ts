// Turns a picture into a list of filled outlines, which a canvas draws without a document.

/** As `pages/foundation/emoji/picker/drawings.ts` reads it. */
interface Shape {
  fill: string;
  /** Path data, on the 36-unit grid of the pictures. */
  outline: string;
  opacity?: number;
  rule?: string;
  matrix?: number[];
}

type Attributes = Partial<Record<string, string>>;

const TAG = /<(\/?)([^\s/>]+)([^>]*)>/g;
const ATTRIBUTE = /([^\s=]+)="([^"]*)"/g;
const VIEW_BOX = 'viewBox="0 0 36 36"';

/** The tags that are understood, each with what it may carry. */
const GROUP = /^(?:svg|g)(?: (?:xmlns|xml:space|viewBox|fill|(?:fill|clip)-rule)="[^"]*")*$/;
const SHAPE =
  /^(?:path|circle|ellipse)(?: (?:d|[cr][xy]|r|fill|opacity|(?:fill|clip)-rule)="[^"]*"| transform="(?:matrix|rotate)\([^)]*\)")*\/$/;

function outlineOf({ d, cx = "0", cy = "0", r, rx = r, ry = r }: Attributes) {
  if (!rx || !ry) return d;
  const half = (way: number) => `a${rx} ${ry} 0 0 0 ${way * 2 * Number(rx)} 0`;
  return `M${cx} ${cy}m-${rx} 0${half(1)}${half(-1)}z`;
}

function matrixOf(transform: string): number[] {
  const numbers = transform.match(/-?\d*\.?\d+(?:e-?\d+)?/g)?.map(Number) ?? [];
  if (transform.startsWith("matrix")) return numbers;
  const [degrees = 0, x = 0, y = 0] = numbers;
  const angle = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  return [cos, sin, -sin, cos, x - x * cos + y * sin, y - x * sin - y * cos];
}

/** Null for the few pictures that need more, such as a clip or a stroke. */
export function shapesOf(markup: string): Shape[] | null {
  if (!markup.includes(VIEW_BOX)) return null;
  const shapes: Shape[] = [];
  /** What each open group hands down, the innermost last. */
  const groups: Attributes[] = [];

  for (const [, closes, tag, rest = ""] of markup.matchAll(TAG)) {
    const own = Array.from(rest.matchAll(ATTRIBUTE), ([, name, value]) => [name, value]);
    const attributes: Attributes = { ...groups.at(-1), ...Object.fromEntries(own) };
    if (closes) groups.pop();
    else if (GROUP.test(tag + rest)) groups.push(attributes);
    else if (!SHAPE.test(tag + rest)) return null;

    const { fill = "#000", opacity, transform, "fill-rule": rule } = attributes;
    const outline = outlineOf(attributes);
    if (!outline || fill === "none") continue;
    shapes.push({
      fill,
      outline,
      rule,
      opacity: opacity ? Number(opacity) : undefined,
      matrix: transform ? matrixOf(transform) : undefined,
    });
  }
  return shapes;
}
