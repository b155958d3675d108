import type { ReactElement } from "react";
import type { MapObject } from "../../../rules/builtMap";
import styles from "./built.module.css";

/** The box that a thing fills, its middle, and the circle in it. */
interface Room {
  box: { width: number; height: number };
  middle: { cx: number; cy: number };
  r: number;
}

const SHAPES = new Map<string, (room: Room) => ReactElement>([
  ["door", ({ box }) => <rect {...box} fill="#8a5d3b" stroke="#4a301d" strokeWidth={2} />],
  ["table", ({ box }) => <rect {...box} rx={4} fill="#6e4a2f" stroke="#4a301d" strokeWidth={3} />],
  [
    "pillar",
    ({ middle, r }) => <circle {...middle} r={r} fill="#8a7d72" stroke="#5b4f46" strokeWidth={2} />,
  ],
  [
    "chest",
    ({ box, middle }) => (
      <>
        <rect {...box} rx={3} fill="#a8761c" stroke="#5a3e0e" strokeWidth={3} />
        <rect x={middle.cx - 3} y={middle.cy - 4} width={6} height={8} fill="#ffd08a" />
      </>
    ),
  ],
  [
    "stairs",
    ({ box: { width, height } }) => {
      const steps = [1, 2, 3, 4, 5, 6, 7].map((at) => `M${(at * width) / 8} 2V${height - 2}`);
      return (
        <g stroke="#2b221d" strokeWidth={2}>
          <rect width={width} height={height} fill="#5b4f46" />
          <path d={steps.join("")} />
        </g>
      );
    },
  ],
  [
    "tree",
    ({ box, middle, r }) => (
      <>
        <circle {...middle} r={r} fill="#3f7a35" stroke="#24451f" strokeWidth={3} />
        <circle cx={0.4 * box.width} cy={0.4 * box.height} r={0.4 * r} fill="#5a9a48" />
      </>
    ),
  ],
  [
    "campfire",
    ({ middle, r }) => (
      <>
        <circle {...middle} r={r} fill="#ffb347" fillOpacity={0.25} />
        <circle {...middle} r={r / 2} fill="#ffb347" />
        <circle {...middle} r={r / 4} fill="#fff6c8" />
      </>
    ),
  ],
  [
    "trap",
    ({ box }) => (
      <rect
        {...box}
        fill="rgb(239 90 74 / 12%)"
        stroke="#ef5a4a"
        strokeWidth={2}
        strokeDasharray="6 4"
      />
    ),
  ],
  [
    "bed",
    ({ box: { width, height } }) => (
      <>
        <rect
          width={width}
          height={height}
          rx={3}
          fill="#7a5a8a"
          stroke="#3a2a40"
          strokeWidth={2}
        />
        <rect
          x={4}
          y={4}
          width={Math.max(0, width - 8)}
          height={0.2 * height}
          rx={3}
          fill="#e6dccf"
        />
      </>
    ),
  ],
  [
    "barrel",
    ({ middle, r }) => <circle {...middle} r={r} fill="#7a5230" stroke="#3a2414" strokeWidth={3} />,
  ],
  [
    "rock",
    ({ box: { width: w, height: h } }) => (
      <path
        d={`M${0.1 * w} ${0.6 * h}L${0.3 * w} ${0.15 * h}L${0.75 * w} ${0.1 * h}L${0.95 * w} ${0.55 * h}L${0.6 * w} ${0.95 * h}Z`}
        fill="#6a625c"
        stroke="#3a3430"
        strokeWidth={2}
      />
    ),
  ],
  [
    "statue",
    ({ box, middle, r }) => (
      <>
        <rect {...box} fill="#4c4542" />
        <circle {...middle} r={(2 * r) / 3} fill="#b9b2aa" />
      </>
    ),
  ],
]);

/** These throw a shadow. */
const RAISED = new Set(["table", "pillar", "chest", "tree", "bed", "barrel", "rock", "statue"]);

const plain = ({ box }: Room) => <rect {...box} fill="rgb(255 255 255 / 10%)" stroke="#c9b6a8" />;

export function ObjectShape({ object: { kind, x, y, w, h, rotation } }: { object: MapObject }) {
  const [cx, cy] = [w / 2, h / 2];
  const draw = SHAPES.get(kind) ?? plain;
  const shape = draw({ box: { width: w, height: h }, middle: { cx, cy }, r: Math.min(w, h) / 2 });
  const turned = `rotate(${rotation} ${cx} ${cy})`;
  return (
    <>
      {RAISED.has(kind) && (
        <g className={styles.shadow} transform={`translate(${x + 1} ${y + 5}) ${turned}`}>
          {shape}
        </g>
      )}
      <g transform={`translate(${x} ${y}) ${turned}`}>{shape}</g>
    </>
  );
}
