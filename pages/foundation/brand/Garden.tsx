import { type CSSProperties, type ReactNode, useId } from "react";
import styles from "./Garden.module.css";
import { bellflower, grass, type Place, placed, seedHead, sprig } from "./plants";

/** One sheet of the paper cut: a hill and what grows on it. */
interface Bed {
  depth: "far" | "middle" | "near" | "ground";
  hill: string;
  plants: [plant: ReactNode, ...Place][];
}

const GARDEN: Bed[] = [
  {
    depth: "far",
    hill: "M0 236C110 196 220 206 340 238S590 226 720 184V400H0z",
    plants: [
      [seedHead, 150, 220, -4, 0.36],
      [seedHead, 172, 220, 8, -0.27],
      [grass, 196, 218, 0, 0.3],
      [grass, 420, 254, 0, -0.26],
    ],
  },
  {
    depth: "middle",
    hill: "M0 268C130 250 240 300 390 286S610 240 720 256V400H0z",
    plants: [
      [grass, 250, 290, 0, 0.46],
      [seedHead, 452, 286, -3, 0.46],
      [seedHead, 474, 282, 9, -0.34],
      [grass, 462, 284, 0, -0.36],
    ],
  },
  {
    depth: "near",
    hill: "M0 306C120 290 230 316 360 324S600 296 720 304V400H0z",
    plants: [
      [seedHead, 74, 312, 5, 1.08],
      [sprig, 132, 312, 12, 0.56],
      [grass, 176, 314, 0, -0.54],
      [grass, 372, 330, 0, 0.44],
      [sprig, 530, 322, -12, -0.5],
      [seedHead, 668, 312, -2, -1.2],
    ],
  },
  {
    depth: "ground",
    hill: "M0 336C140 322 260 340 400 350S620 338 720 330V400H0z",
    plants: [
      [sprig, 4, 350, 0, 0.95],
      [grass, 84, 338, 0, 0.62],
      [grass, 476, 356, 0, -0.5],
      [bellflower, 640, 350, 0, -1.08],
      [grass, 600, 348, 0, 0.56],
      [sprig, 724, 350, 2, -0.85],
    ],
  },
];

const MEADOW: Bed[] = [
  {
    depth: "far",
    hill: "M0 170C240 120 420 200 720 200S1200 116 1440 156V280H0z",
    plants: [
      [seedHead, 286, 180, -4, 0.45],
      [seedHead, 310, 182, 8, -0.35],
      [sprig, 1130, 180, -6, -0.5],
    ],
  },
  {
    depth: "middle",
    hill: "M0 206C220 180 460 238 740 234S1220 180 1440 200V280H0z",
    plants: [
      [sprig, 150, 206, 6, 0.56],
      [grass, 380, 230, 0, 0.46],
      [grass, 1030, 232, 0, -0.46],
      [seedHead, 1350, 204, 2, -0.82],
    ],
  },
  {
    depth: "near",
    hill: "M0 244C260 222 480 262 760 262S1220 226 1440 240V280H0z",
    plants: [
      [sprig, 16, 256, 4, 0.98],
      [seedHead, 84, 248, 6, 1],
      [grass, 196, 244, 0, -0.56],
      [grass, 1216, 246, 0, 0.52],
      [bellflower, 1290, 248, 0, -0.9],
      [sprig, 1424, 254, -4, -0.92],
    ],
  },
];

/** What glows within a drawing takes its light from the drawing's own gradient. */
function Drawing({ viewBox, children }: { viewBox?: string; children: ReactNode }) {
  const id = useId();
  const light = { "--garden-light": `url(#${id})` } as CSSProperties;
  return (
    <svg className={styles.drawing} viewBox={viewBox} style={light} aria-hidden="true">
      <radialGradient id={id}>
        <stop stopColor="var(--garden-bloom)" stopOpacity="0.5" />
        <stop offset="0.5" stopColor="var(--garden-bloom)" stopOpacity="0.12" />
        <stop offset="0.75" stopColor="var(--garden-bloom)" stopOpacity="0.03" />
        <stop offset="1" stopColor="var(--garden-bloom)" stopOpacity="0" />
      </radialGradient>
      {children}
    </svg>
  );
}

const Sheet = ({ depth, children }: { depth: Bed["depth"]; children: ReactNode }) => (
  <g fill="currentColor" color={`var(--garden-${depth})`}>
    {children}
  </g>
);

const planted = (plants: Bed["plants"]) =>
  plants.map(([plant, ...place]) => (
    <g key={placed(place)} transform={placed(place)}>
      {plant}
    </g>
  ));

const Fitted = (props: { viewBox: string; fit: string; children: ReactNode }) => (
  <svg viewBox={props.viewBox} preserveAspectRatio={props.fit} aria-hidden="true">
    {props.children}
  </svg>
);

/** Lies along the foot of a tall panel. */
export const Garden = () => (
  <Drawing viewBox="0 0 720 400">
    <g transform="translate(340 214)">
      <circle r="190" fill="var(--garden-light)" />
      <circle r="54" fill="var(--sky-light)" />
    </g>
    {GARDEN.map(({ depth, hill, plants }) => (
      <Sheet key={depth} depth={depth}>
        <path d={hill} />
        {planted(plants)}
      </Sheet>
    ))}
  </Drawing>
);

/**
 * Lies along the foot of a whole view, and leaves its middle free. In a narrow view and in a wide one
 * only the hills are stretched: the plants keep their shape, and their place at the sides.
 */
export const Meadow = () => (
  <Drawing>
    {MEADOW.map(({ depth, hill, plants }) => (
      <Sheet key={depth} depth={depth}>
        <Fitted viewBox="0 0 1440 280" fit="none">
          <path d={hill} />
        </Fitted>
        <Fitted viewBox="0 0 720 280" fit="xMinYMax">
          {planted(plants.filter(([, x]) => x < 720))}
        </Fitted>
        <Fitted viewBox="720 0 720 280" fit="xMaxYMax">
          {planted(plants.filter(([, x]) => x >= 720))}
        </Fitted>
      </Sheet>
    ))}
  </Drawing>
);

/**
 * Lies behind a view that has nothing to show yet, and that isolates its layers: a sky that comes out
 * of the paper, and the meadow.
 */
export const Horizon = ({ sinks, onSunk }: { sinks?: boolean; onSunk?: () => void }) => (
  <div className={styles.horizon} data-sinks={sinks} onAnimationEnd={onSunk}>
    <Meadow />
  </div>
);
