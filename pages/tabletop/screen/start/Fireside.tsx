import { type ReactNode, useId } from "react";
import { type Pine, pineOutline } from "../../basics/pine";
import styles from "./Fireside.module.css";

const FAR: readonly Pine[] = [
  [24, 668, 118],
  [66, 672, 92],
  [104, 666, 132],
  [150, 674, 84],
  [196, 676, 66],
  [262, 676, 60],
  [312, 674, 86],
  [352, 668, 124],
  [396, 672, 96],
  [440, 664, 140],
  [474, 670, 104],
];
const NEAR: readonly Pine[] = [
  [-14, 742, 286],
  [52, 738, 196],
  [424, 736, 222],
  [492, 744, 310],
];
const STARS: readonly (readonly [x: number, y: number, size: number])[] = [
  [44, 344, 1.3],
  [96, 452, 1],
  [176, 406, 1.6],
  [214, 492, 1],
  [236, 352, 1.1],
  [288, 436, 1.2],
  [356, 388, 1],
  [398, 470, 1.4],
  [446, 262, 1.3],
  [20, 414, 1.1],
];

/** The flame stands by itself: so it moves without a stroke of the rest being painted anew. */
const Flame = () => (
  <svg viewBox="0 0 100 140" className={styles.flame} aria-hidden="true">
    <path
      fill="#e8571c"
      d="M52 2c4 26 40 48 40 90a42 42 0 0 1-84 4c-2-22 10-34 18-48 2 12 6 18 12 20C34 44 40 20 52 2z"
    />
    <path
      fill="#ff9a3c"
      d="M54 40c4 18 24 32 24 58a28 28 0 0 1-56 2c0-16 8-24 14-34 2 8 5 12 10 14-2-14 1-28 8-40z"
    />
    <path fill="#ffe3a0" d="M52 78c3 12 13 18 13 32a15 15 0 0 1-30 0c0-12 12-18 17-32z" />
  </svg>
);

/** A clearing at night, with words in the sky over it. */
export function Fireside({ children }: { children: ReactNode }) {
  const id = useId();
  return (
    <div className={styles.place}>
      <svg viewBox="0 0 480 900" preserveAspectRatio="xMidYMax slice" aria-hidden="true">
        <linearGradient id={`${id}sky`} x2="0" y2="1">
          <stop offset="0.1" stopColor="#14101a" />
          <stop offset="0.5" stopColor="#231824" />
          <stop offset="0.78" stopColor="#4a2a22" />
        </linearGradient>
        <radialGradient id={`${id}light`}>
          <stop offset="0" stopColor="#ffb055" stopOpacity="0.75" />
          <stop offset="0.25" stopColor="#ff8a33" stopOpacity="0.36" />
          <stop offset="0.6" stopColor="#f0641f" stopOpacity="0.1" />
          <stop offset="1" stopColor="#f0641f" stopOpacity="0" />
        </radialGradient>
        <radialGradient id={`${id}ground`} cy="0.1" r="0.7">
          <stop offset="0" stopColor="#8a4a22" />
          <stop offset="0.45" stopColor="#3d2316" />
          <stop offset="1" stopColor="#17100d" />
        </radialGradient>
        <path fill={`url(#${id}sky)`} d="M0 0H480V900H0z" />
        {STARS.map(([x, y, size]) => (
          <circle key={`${x} ${y}`} cx={x} cy={y} r={size} fill="#ffe9c9" opacity="0.7" />
        ))}
        <path fill="#33201f" d={FAR.map(pineOutline).join("")} />
        <path fill="#33201f" d="M0 664Q240 690 480 662V760H0z" />
        <path fill="#150e10" d={NEAR.map(pineOutline).join("")} />
        <path fill={`url(#${id}ground)`} d="M0 732Q240 708 480 730V900H0z" />
        <circle cx="240" cy="734" r="330" fill={`url(#${id}light)`} />
        <g strokeLinecap="round" strokeWidth="22" stroke="#2a1710">
          <path d="M62 806 148 826M418 806 332 826" />
          <path strokeWidth="3" stroke="#b4672f" d="M68 797 150 816M412 797 330 816" />
        </g>
        <g strokeLinecap="round" strokeWidth="13">
          <path stroke="#3b2014" d="M196 794 284 774" />
          <path stroke="#4d2a18" d="M284 794 196 774" />
          <path strokeWidth="2.5" stroke="#ffab57" d="M206 774 278 790M274 773 250 778" />
        </g>
      </svg>
      <div className={styles.fire}>
        <Flame />
        <i />
        <i />
      </div>
      <div className="drag-strip" />
      <div className={styles.words}>{children}</div>
    </div>
  );
}
