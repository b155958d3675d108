import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";

interface Props {
  /** The last that was played, or the story from before. */
  last: GameSession | null;
  /** Those before it, the newest first. */
  earlier: readonly GameSession[];
  onAll: () => void;
}

/** What happened last time, and where to read on. */
export const RecapPanel = ({ last, earlier }: Props) => (
  <section>{[last?.recap, earlier.length].join(" ")}</section>
);
