import { Tag } from "../../../../foundation/controls/Badge";
import { IconButton } from "../../../../foundation/controls/IconButton";
import { CfIcon } from "../../../basics/icons";
import { PanelPart } from "../../../table/PanelPart";
import { type BuilderTool, type Shown, useDesk, useDeskStore } from "../desk";
import styles from "./ShownParts.module.css";

const PARTS: readonly { id: keyof Shown; label: string }[] = [
  { id: "notes", label: "GM notes" },
  { id: "tokens", label: "Tokens" },
  { id: "objects", label: "Objects" },
  { id: "walls", label: "Walls and doors" },
  { id: "floor", label: "Floor" },
];

/** Which of them each tool draws. */
const DRAWN_BY: Partial<Record<BuilderTool, keyof Shown>> = {
  room: "floor",
  paint: "floor",
  wall: "walls",
  note: "notes",
};

/** What lies in the way of the work can be put aside. */
export function ShownParts() {
  const desk = useDeskStore();
  const shown = useDesk((now) => now.shown);
  const drawn = useDesk(({ tool }) => DRAWN_BY[tool]);
  return (
    <PanelPart title="Show while building">
      <ul className={styles.parts}>
        {PARTS.map(({ id, label }) => (
          <li key={id} data-drawn={id === drawn}>
            <span>{label}</span>
            {id === "notes" && <Tag tone="neutral">Only you</Tag>}
            <IconButton
              label={`Show or hide ${label}`}
              aria-pressed={shown[id]}
              onClick={() => desk.setState({ shown: { ...shown, [id]: !shown[id] } })}
            >
              <CfIcon name={shown[id] ? "eye" : "eyeOff"} size={18} />
            </IconButton>
          </li>
        ))}
      </ul>
    </PanelPart>
  );
}
