import { useStageIn } from "../../basics/details";
import { useHere } from "../../basics/here";
import styles from "./StageLine.module.css";
import { stageLine } from "./texts";

/** How many speak and listen on a live stage, under the row of its nebula. */
export function StageLine({ nebulaId }: { nebulaId: string }) {
  const stage = useStageIn(useHere().constellationId, nebulaId);
  return stage && <p className={styles.line}>{stageLine(stage)}</p>;
}
