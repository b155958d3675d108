/*
 * Splits the nebulas that are open to everyone into those shown from the start, as chips, and
 * optional ones, in a menu. Removing a chip makes its nebula optional, and choosing it in the menu
 * brings it back. Both go through onChoose into the page's draft and come back as new rooms, so
 * nothing is kept here but the menu's state.
 */
import { RemovableChip } from "../../../../foundation/controls/Chips";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { Menu } from "../../../../foundation/menus/Menu";
import { MenuItem } from "../../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../../foundation/menus/useMenuButton";
import { Section, SmallPrint } from "../../../../foundation/rows/Section";
import { useConstellation } from "../../../basics/here";
import { forEveryone, nebulaLabel } from "../../../basics/nebulas/gates";
import type { Room } from "../rooms";
import styles from "./OnboardingSetup.module.css";

interface Props {
  rooms: readonly Room[];
  /**
   * True takes the nebula out of what everyone sees, false puts it back.
   */
  onChoose: (nebulaId: string, isOptional: boolean) => void;
}

/** Which of the nebulas that are open to all show from the start. */
export function EveryoneSees({ rooms, onChoose }: Props) {
  const categories = useConstellation((detail) => detail.categories);
  const { opener, menu } = useMenuButton();
  // Nebulas that are not open to all are left out of both groups, so this section can't change
  // them.
  const open = forEveryone(rooms, categories);
  // With three open nebulas of which one is optional, there are two chips, then “+ Add” with one
  // entry, and the small print names that one. With none optional, the button and the small print
  // both go.
  const optional = open.filter((room) => room.optional);
  // Has to stay below the hooks, which must run on each render even when there is nothing to show.
  if (open.length === 0) return null;
  return (
    <Section title="Everyone sees">
      <ul className={styles.chips}>
        {open
          .filter((room) => !room.optional)
          .map((room) => (
            <li key={room.id}>
              <RemovableChip
                label={`Make ${nebulaLabel(room)} optional`}
                title="Make it optional: people see it once they pick it"
                onRemove={() => onChoose(room.id, true)}
              >
                <span>
                  <EmojiText text={nebulaLabel(room)} />
                </span>
              </RemovableChip>
            </li>
          ))}
        {optional.length > 0 && (
          <li>
            <button type="button" className={styles.add} {...opener}>
              + Add
            </button>
            {menu && (
              <Menu label="Add a nebula…" {...menu}>
                {optional.map((room) => (
                  <MenuItem
                    key={room.id}
                    onClose={menu.onClose}
                    onClick={() => onChoose(room.id, false)}
                  >
                    <EmojiText text={nebulaLabel(room)} />
                  </MenuItem>
                ))}
              </Menu>
            )}
          </li>
        )}
      </ul>
      {optional.length > 0 && (
        <SmallPrint>
          Optional: <EmojiText text={optional.map(nebulaLabel).join(", ")} />. People see these once
          an answer or Browse nebulas picks them.
        </SmallPrint>
      )}
    </Section>
  );
}
