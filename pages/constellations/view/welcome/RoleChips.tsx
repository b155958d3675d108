/*
 * Draws a toggle for each role that pickableIn yields, and on a press reports the whole new
 * selection, not just the change. It keeps no state: the caller holds the picks and passes them
 * back in, and as long as they are null the buttons are disabled.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { roleColorsOf } from "../../basics/colors";
import { useConstellation } from "../../basics/here";
import { pickableIn } from "../../basics/myRoles";
import { Chips } from "../../home/dashboard/Chips";
import styles from "./RoleChips.module.css";

interface Props {
  /** Null until they are known. */
  picks: readonly string[] | null;
  onPicks: (picks: string[]) => void;
}

/** The roles that members may give themselves. */
export function RoleChips({ picks, onPicks }: Props) {
  const detail = useConstellation((each) => each);
  return (
    <Chips label="Roles you can pick">
      {pickableIn(detail).map((role) => {
        const { id, name } = role;
        const isPicked = picks?.includes(id) ?? false;
        return (
          <button
            key={id}
            type="button"
            className={styles.role}
            style={{ "--dot": roleColorsOf(role).dot } as React.CSSProperties}
            aria-pressed={isPicked}
            disabled={!picks}
            onClick={() => {
              // Taking the id out first keeps it from being listed twice. With a and b picked,
              // pressing b reports a, and pressing c reports a, b, c.
              const others = picks?.filter((each) => each !== id) ?? [];
              onPicks(isPicked ? others : [...others, id]);
            }}
          >
            <EmojiText text={name} />
          </button>
        );
      })}
    </Chips>
  );
}
