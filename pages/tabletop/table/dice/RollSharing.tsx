/*
 * Lets a player pick who sees their rolls, and shows a list of people while whispering is chosen.
 * The choice lives in the store's share, not in this component, so whatever sends a roll can read
 * it there. A change of mode keeps the chosen recipients, so going from whisper to everyone and
 * back finds them again.
 */
import { Select } from "../../../foundation/controls/Select";
import { toggled } from "../../../foundation/toggled";
import { isShareFixed } from "../../basics/actions/rolling";
import { type RollShare, useCf } from "../../basics/cf";
import { PeopleChoice } from "../PeopleChoice";
import { useOthers } from "../useOthers";
import styles from "./RollSharing.module.css";

const modes = (isGm: boolean): { value: RollShare["mode"]; label: string }[] => [
  { value: "all", label: "Everyone sees rolls" },
  { value: "gm", label: isGm ? "Only me (GM)" : "Only the game master" },
  { value: "whisper", label: "Whisper to…" },
];

export function RollSharing() {
  const isGm = useCf((cf) => cf.isGm);
  const isFixed = useCf(isShareFixed);
  const share = useCf((cf) => cf.share);
  const setShare = useCf((cf) => cf.setShare);
  // A fixed share wins over the stored one: with "whisper" stored, the select still reads "gm" and
  // the recipients stay hidden. The stored choice itself isn't touched.
  const mode = isFixed ? "gm" : share.mode;
  return (
    <>
      <Select
        aria-label="Who sees your rolls"
        options={modes(isGm)}
        value={mode}
        disabled={isFixed}
        actsAtOnce
        onChange={(next) => setShare({ ...share, mode: next })}
      />
      {mode === "whisper" && <Recipients to={share.to} onChange={(to) => setShare({ mode, to })} />}
    </>
  );
}

interface Props {
  to: readonly string[];
  onChange: (to: string[]) => void;
}

function Recipients({ to, onChange }: Props) {
  const isAlone = useOthers().length === 0;
  if (isAlone) return <p className={styles.nobody}>Nobody else has joined yet.</p>;
  return (
    <PeopleChoice
      label="Whisper to"
      chosen={to}
      onChange={(userId, isChosen) => onChange(toggled(to, userId, isChosen))}
    />
  );
}
