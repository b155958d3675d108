/*
 * Draws the choice between letting everyone in and letting in only certain roles, for a nebula or
 * a category. The gate comes in from the parent and no copy is kept here: each choice goes out
 * through `onChange` as a function from a gate to the fields that change, and shows once the
 * parent passes the new gate back down. The role picker is mounted only while the visibility is
 * "roles". It splits the available roles into those on the gate, shown as chips, and the rest,
 * offered in a menu.
 */
import { useId, useRef } from "react";
import type { Gate } from "../../../../bridge/records/constellations/Nebula";
import { Button } from "../../../foundation/controls/Button";
import { RemovableChip } from "../../../foundation/controls/Chips";
import { Choices } from "../../../foundation/controls/Choices";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { SmallPrint } from "../../../foundation/rows/Section";
import { toggled } from "../../../foundation/toggled";
import { useConstellation } from "../../basics/here";
import { gateRoles } from "../../basics/nebulas/gates";
import { RoleDot } from "../basics/RoleDot";
import styles from "./WhoCanSee.module.css";

/** What becomes of a gate, whatever others have made of it meanwhile. */
export type GateChange = (gate: Gate) => Partial<Gate>;

interface Props {
  what: "nebula" | "category";
  gate: Gate;
  /**
   * Takes a function instead of finished values, so a role can be added to or removed from the
   * list as it stands when the change is applied.
   */
  onChange: (change: GateChange) => void;
}

/**
 * Keyed by `what`, because closing a category also hides the nebulas inside it, while closing a
 * nebula concerns that one alone.
 */
const HIDES = {
  category: "Hides every nebula inside from everyone else",
  nebula: "Everyone else won't know it's here",
};

/** Limits something to some roles. */
export function WhoCanSee({ what, gate, onChange }: Props) {
  const titleId = useId();
  const name = useConstellation((detail) => detail.name);
  // `as const` keeps the values as the literals "everyone" and "roles", so the choice can go
  // straight into the gate's `visibility`.
  const choices = [
    { value: "everyone", name: "Everyone", what: `All members of ${name}` },
    { value: "roles", name: "Only these roles", what: HIDES[what] },
  ] as const;
  // Choosing a visibility sends that field alone. The role ids are not part of the change, so
  // switching to everyone does not itself clear them. The negative tabIndex lets code focus the
  // fieldset without making it a Tab stop.
  return (
    <fieldset className={styles.chooser} aria-labelledby={titleId} tabIndex={-1}>
      <h4 id={titleId}>Who can see this {what}</h4>
      <Choices
        choices={choices}
        value={gate.visibility}
        onChange={(visibility) => onChange(() => ({ visibility }))}
      />
      {gate.visibility === "roles" && <Roles roleIds={gate.roleIds} onChange={onChange} />}
    </fieldset>
  );
}

function Roles({ roleIds, onChange }: Pick<Gate, "roleIds"> & Pick<Props, "onChange">) {
  const all = gateRoles({ roles: useConstellation((detail) => detail.roles) });
  // Follows the order of `roleIds`. An id with no match in `all` adds nothing: with ids a, x, b
  // and x unknown, the chips are a and b, though x is still on the gate.
  const chosen = roleIds.flatMap((id) => all.find((role) => role.id === id) ?? []);
  // Comparing by identity works because `chosen` holds the very objects found in `all`.
  const others = all.filter((role) => !chosen.includes(role));
  const { opener, menu } = useMenuButton();
  // Sits on a span around the button, as the starting point from which the focus is handed on.
  const add = useRef<HTMLSpanElement>(null);

  return (
    <>
      <div className={styles.roles}>
        {chosen.length > 0 && (
          <ul className={styles.chips}>
            {chosen.map((role) => (
              <li key={role.id}>
                <RemovableChip
                  label={`Remove ${role.name}`}
                  onRemove={() =>
                    onChange(({ roleIds }) => ({ roleIds: toggled(roleIds, role.id, false) }))
                  }
                >
                  <RoleDot role={role} />
                  <span>
                    <EmojiText text={role.name} />
                    {role.selfAssign && <small> (members pick it)</small>}
                  </span>
                </RemovableChip>
              </li>
            ))}
          </ul>
        )}
        {others.length > 0 && (
          <span ref={add}>
            <Button small look="quiet" {...opener}>
              + Add role
            </Button>
          </span>
        )}
        {menu && (
          <Menu {...menu} label="Add role">
            {others.map((role) => (
              <MenuItem
                key={role.id}
                icon={<RoleDot role={role} />}
                hint={role.selfAssign && "members pick it"}
                onClose={menu.onClose}
                onClick={() => {
                  // The button goes with the last one.
                  if (others.length === 1 && add.current) passFocusUp(add.current);
                  // Comes after the focus has moved, while the button is still on the page. The
                  // new list is built from the gate handed in, not from the one last drawn.
                  onChange(({ roleIds }) => ({ roleIds: toggled(roleIds, role.id, true) }));
                }}
              >
                <EmojiText text={role.name} />
              </MenuItem>
            ))}
          </Menu>
        )}
      </div>
      {chosen.length === 0 && (
        <p className={styles.warning}>Add a role, or only the Owner and admins will see it.</p>
      )}
      <SmallPrint>Owner and admins can always see it.</SmallPrint>
    </>
  );
}
