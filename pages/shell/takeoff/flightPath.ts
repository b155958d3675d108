/** One curve, drawn for a window of 1280 by 800; it ends beyond the right edge. */
export function flightPath(width: number, height: number): string {
  const point = (x: number, y: number) =>
    `${Math.round((x * width) / 1280)} ${Math.round((y * height) / 800)}`;
  return `M ${point(120, 660)} C ${point(420, 780)}, ${point(640, 120)}, ${point(1480, 110)}`;
}
