/*
 * Takes the safety settings from a page copy and hands the same props to its three sections. A
 * change goes to changeSafety, which shows it in that copy, and from there it comes back down as
 * new props. Who can't change anything still sees the values, under a note.
 */
import { SmallPrint } from "../../../../foundation/rows/Section";
import { useHere } from "../../../basics/here";
import { Loading } from "../../basics/Loading";
import { usePageCopy } from "../../basics/pageCopy";
import { MentionCap } from "./MentionCap";
import { RaidProtection } from "./RaidProtection";
import styles from "./SafetyPage.module.css";
import { changeSafety, type SafetyProps, safetyCopy } from "./safetySettings";
import { Verification } from "./Verification";

/** What is asked of members before they may write, and what happens when too much comes at once. */
export function SafetyPage() {
  const { constellationId } = useHere();
  const kept = usePageCopy(safetyCopy);
  if (!kept) return <Loading />;
  const props: SafetyProps = {
    ...kept,
    // These changes are plain values, so the step ignores the present settings. A change that
    // builds on them, like the list of roles, needs a step that reads them.
    onChange: (changes) => void changeSafety(constellationId, () => changes),
  };
  return (
    <div className={styles.page}>
      {!kept.canChange && (
        <div className={styles.note}>
          <SmallPrint>Only people who can edit constellation settings can change these.</SmallPrint>
        </div>
      )}
      <Verification {...props} />
      <div className={styles.column}>
        <RaidProtection {...props} />
        <MentionCap {...props} />
      </div>
    </div>
  );
}
