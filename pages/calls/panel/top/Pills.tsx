/*
 * Draws the labelled buttons of the call's top row on one shared base. The exported ones add their
 * icon and wording, and take from outside what a click does, except that stopping the video is
 * done here.
 */
import type { ComponentProps, ReactNode } from "react";
import type { User } from "../../../../bridge/records/User";
import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { GridIcon } from "../../../foundation/icons/layouts";
import { SwapVideoIcon } from "../../../foundation/icons/watching";
import { useScreenLabel, useTileLabel } from "../../tiles/tileState";
import { stopWatch } from "../../watch/watching";
import styles from "./Pills.module.css";

/**
 * Leaves out `className`, so a caller can't replace the pill's own look by accident.
 */
interface PillProps extends Omit<ComponentProps<"button">, "className"> {
  icon: ReactNode;
  text: string;
  /** Where there is little room, the icon alone says it. */
  brief?: boolean;
}

/**
 * The remaining button props are spread last, so a caller's `title` would win over the text.
 */
const Pill = ({ icon, text, brief, ...button }: PillProps) => (
  <button type="button" className={styles.pill} title={text} data-brief={brief} {...button}>
    {icon}
    <span>
      <EmojiText text={text} />
    </span>
  </button>
);

export function UnpinButton({ person, onClick }: { person: User; onClick: () => void }) {
  const label = useTileLabel(person);
  return (
    <Pill icon={<GridIcon size={16} />} text={`${label} pinned · Back to grid`} onClick={onClick} />
  );
}

export function ShowEveryoneButton({ sharer, onClick }: { sharer: string; onClick: () => void }) {
  const label = useScreenLabel(sharer);
  return (
    <Pill
      icon={<GridIcon size={16} />}
      text={`${label} pinned · Show everyone`}
      onClick={onClick}
    />
  );
}

/**
 * Stopping is disabled while its request runs, which keeps a second click from sending another.
 * Changing the video stays possible meanwhile, as it only calls `onChange`.
 */
export function VideoButtons({ onChange }: { onChange: () => void }) {
  const [busy, run] = useBusy();
  return (
    <>
      <Pill brief icon={<SwapVideoIcon size={16} />} text="Change video" onClick={onChange} />
      <Pill
        brief
        icon={<CloseIcon size={16} />}
        text="Stop watching"
        disabled={busy}
        aria-busy={busy}
        onClick={() => run(stopWatch)}
      />
    </>
  );
}
