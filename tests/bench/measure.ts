import type { Person } from "../../dev/server/world/people";
import type { Stage } from "../app/support/stage";

/** The fewest with which the 95th percentile is not simply the worst. */
const RUNS = 20;

export interface Figure {
  what: string;
  unit: "KB" | "MB" | "ms" | "%" | "";
  samples: number[];
  /** The same, taken of the empty page. */
  empty?: number[];
  /**
   * What the median may reach, and the 95th percentile; as `worst`, what no sample may pass. Times and
   * shares of a core are for a machine on which the empty page starts in its usual time.
   */
  budget?: { median: number; p95?: number } | { worst: number };
  /** That start as a multiple of its usual time, where it was taken in these same runs. */
  pace?: number;
}

export interface Bench extends Stage {
  me: Person;
  /** The address of a page with nothing but React on it. */
  emptyPage: string;
}

/** What each file in `measures/` exports as `measure`. */
export type Measure = (bench: Bench) => Promise<Figure[]>;

/** One run after the other, so that none slows the next. Gives a way to read one value of each. */
export async function repeat<Run>(run: () => Promise<Run>) {
  const runs: Run[] = [];
  while (runs.length < RUNS) runs.push(await run());
  return (pick: (run: Run) => number) => runs.map(pick);
}
