/*
 * Lets somebody compose a message whose buttons give and take roles, and saves it as the settings
 * of the "buttonRoles" tool. The fields live in a draft that starts from what was saved last.
 * Picked roles are checked against the current roles on every render, and only those that passed
 * are shown and sent.
 */
import { Field } from "../../../foundation/controls/Field";
import { SmallPrint } from "../../../foundation/rows/Section";
import { useConstellation, useHere } from "../../basics/here";
import { ToggleChips } from "../sheets/ToggleChips";
import { saveTool } from "./changes";
import { ROLE_BUTTONS_MAX, TOOL_TEXT_MAX } from "./limits";
import { ToolSheet, type ToolSheetProps, useToolDraft } from "./ToolSheet";

export function ButtonRolesSheet({ tools: { buttonRoles }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  const roles = useConstellation((detail) => detail.roles);
  // Without saved settings the draft starts with the standard text and no roles, which leaves the
  // sheet incomplete until one is picked.
  const draft = useToolDraft("buttonRoles", buttonRoles.settings?.nebulaId, {
    text: buttonRoles.settings?.text ?? "Pick your roles:",
    roleIds: buttonRoles.settings?.roleIds ?? [],
  });
  const { fields, change } = draft;
  // Only custom roles that members can pick themselves get a chip.
  const choices = roles
    .filter(({ kind, selfAssign }) => kind === "custom" && selfAssign)
    .map(({ id, name }) => ({ id, label: name }));
  // A role that members no longer pick by themselves may have permissions by now.
  const roleIds = fields.roleIds.filter((roleId) => choices.some(({ id }) => id === roleId));

  // The chips work on the filtered `roleIds`, so the next press also clears stale ids from the
  // draft. A new pick lands at the end, so once `ROLE_BUTTONS_MAX` are picked, `slice` cuts off
  // one more and keeps the earlier ones.
  return (
    <ToolSheet
      {...sheet}
      draft={draft}
      title="Button roles"
      about="A message with buttons that give and take roles members can pick themselves (labels only, never permissions)."
      action="Post"
      incomplete={roleIds.length === 0}
      done="The role buttons are posted."
      onSend={(nebulaId) =>
        saveTool(constellationId, "buttonRoles", { nebulaId, text: fields.text, roleIds })
      }
    >
      <Field
        label="Message"
        autoComplete="off"
        maxLength={TOOL_TEXT_MAX}
        value={fields.text}
        onChange={(text) => change({ text })}
      />
      {choices.length > 0 ? (
        <ToggleChips
          label="Buttons (up to 10 roles members can pick themselves)"
          choices={choices}
          picked={roleIds}
          onChange={(picked) => change({ roleIds: picked.slice(0, ROLE_BUTTONS_MAX) })}
        />
      ) : (
        <SmallPrint>
          No roles members can pick yet. Make one in Roles (“Members can pick this”).
        </SmallPrint>
      )}
    </ToolSheet>
  );
}
