// The stars that stand over the dashboard, beside those of the night itself.

interface DashboardStar {
  /** In percent of the sky. */
  left: number;
  top: number;
  /** In pixels. */
  size: number;
  color: string;
  glows?: boolean;
}

const SAND = "#e9d5c4";
const AMBER = "#f9b26b";
const MILK = "#f5ede6";
const GOLD = "#ffb347";

const dots = (color: string, size: number, places: readonly [left: number, top: number][]) =>
  places.map(([left, top]): DashboardStar => ({ left, top, size, color, glows: size >= 3 }));

/** Few stand where words begin. */
export const DASHBOARD_STARS = [
  ...dots(SAND, 2, [
    [1, 14],
    [47, 9],
    [63, 26],
    [54, 15],
    [79, 19],
    [98, 34],
    [1.5, 71],
    [92, 62],
  ]),
  ...dots(SAND, 1.5, [
    [2, 88],
    [46, 68],
    [74, 91],
    [58, 77],
    [71, 56],
    [86, 78],
    [97, 90],
  ]),
  ...dots(MILK, 1.5, [
    [37, 5],
    [57, 45],
    [88, 6],
    [0.8, 38],
    [95, 49],
  ]),
  ...dots(AMBER, 2.5, [
    [2.2, 27],
    [69, 4],
    [83, 95],
  ]),
  ...dots(GOLD, 3, [
    [22, 9],
    [76, 40],
    [52, 92],
  ]),
  ...dots(GOLD, 3, [
    [58, 10],
    [98.5, 22],
    [1.2, 95],
  ]),
  ...dots(GOLD, 4, [
    [2.5, 52.7],
    [49, 59],
    [97.5, 73],
    [66, 66],
  ]),
];
