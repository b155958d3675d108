import { useShallow } from "zustand/react/shallow";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Select } from "../../../foundation/controls/Select";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { isShareFixed } from "../../basics/actions/rolling";
import { type RollShare, useCf } from "../../basics/cf";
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
  const mode = isFixed ? "gm" : share.mode;
  return (
    <>
      <Select
        aria-label="Who sees your rolls"
        options={modes(isGm)}
        value={mode}
        disabled={isFixed}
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
  const others = useCf(
    useShallow(({ t, me }) => t.members.filter(({ userId }) => userId !== me.id)),
  );
  const nameOf = useCf((cf) => cf.nameOf);
  return (
    <fieldset aria-label="Whisper to" className={styles.recipients}>
      {others.length === 0 && <p>Nobody else has joined yet.</p>}
      {others.map(({ userId }) => (
        <Checkbox
          key={userId}
          checked={to.includes(userId)}
          onChange={(isPicked) =>
            onChange(isPicked ? [...to, userId] : to.filter((id) => id !== userId))
          }
        >
          <span>
            <EmojiText text={nameOf(userId)} />
          </span>
        </Checkbox>
      ))}
    </fieldset>
  );
}
