import type { ReactNode } from "react";
import {
  type Nebula,
  NOTIFY_LEVELS,
  type NotifyLevel,
} from "../../../../bridge/records/constellations/Nebula";
import { CheckIcon } from "../../../foundation/icons/forms";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useHere } from "../../basics/here";
import { LEVEL_NAMES } from "../../basics/lists/notify";
import { setLevel } from "../../basics/lists/notifyChanges";

interface Props {
  nebula: Nebula;
  /** Where the one that holds has its tick. */
  tick: "before" | "after";
  /** The menu's own. */
  onClose: () => void;
}

interface LevelProps extends Props {
  /** Null follows the constellation. */
  level: NotifyLevel | null;
  children: ReactNode;
}

/** An entry that sets how much a nebula notifies me of. */
export function Level({ nebula, level, tick, onClose, children }: LevelProps) {
  const { constellationId } = useHere();
  const checked = nebula.notify === level;
  return (
    <MenuItem
      checked={checked}
      {...(checked && { [tick === "before" ? "icon" : "hint"]: <CheckIcon size={16} /> })}
      onClose={onClose}
      onClick={() => void setLevel(constellationId, nebula.id, level)}
    >
      {children}
    </MenuItem>
  );
}

/** Those that a nebula can have of its own. */
export const OwnLevels = (props: Props) =>
  NOTIFY_LEVELS.map((level) => (
    <Level key={level} {...props} level={level}>
      {LEVEL_NAMES[level]}
    </Level>
  ));
