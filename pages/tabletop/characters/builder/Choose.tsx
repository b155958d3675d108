import type { ReactNode } from "react";
import { PlusIcon } from "../../../foundation/icons/editing";
import { CfIcon } from "../../basics/icons";
import { WayButton } from "../../table/WayButton";
import styles from "./Choose.module.css";

/** How somebody brings their character. */
export type Way = "build" | "import" | "copy";

interface Props {
  partyLevel: number;
  onPick: (way: Way) => void;
}

interface Choice {
  way: Way;
  icon: ReactNode;
  title: string;
  text: string;
}

const OTHERS: Choice[] = [
  {
    way: "import",
    icon: <CfIcon name="file" size={20} />,
    title: "Import a character sheet PDF",
    text: "From D&D Beyond (Export to PDF) or any filled-in 5e character sheet PDF. You check everything before it's saved.",
  },
  {
    way: "copy",
    icon: <CfIcon name="pen" size={20} />,
    title: "Copy it in from another sheet",
    text: "For Roll20 or paper: one page with the numbers that matter. About five minutes.",
  },
];

export function Choose({ partyLevel, onPick }: Props) {
  const isAhead = partyLevel > 1;
  const build: Choice = {
    way: "build",
    icon: <PlusIcon size={20} />,
    title: isAhead ? `Build one at level ${partyLevel}` : "Build a new character",
    text: "The builder walks you through every choice, with a short line on what each one means.",
  };
  return (
    <div className={styles.choose}>
      <p>
        {isAhead && `The party is level ${partyLevel}. `}
        Pick how you’d like to bring your hero to the table.
      </p>
      {[build, ...OTHERS].map(({ way, ...about }) => (
        <WayButton key={way} isMain={way === "build"} onPress={() => onPick(way)} {...about} />
      ))}
      <small>
        Roll20 doesn’t let players export characters, so the copy page is the quick way over.
      </small>
    </div>
  );
}
