/*
 * Sets up the button by which members open private tickets, and who of the staff sees them. Saved
 * settings are laid over standard texts to start the draft, and the nebula goes separately to
 * `ToolSheet`, which hands the chosen one back on sending. The staff role is checked against the
 * current roles on every render, so what is shown and what is sent agree.
 */
import type { ToolSettings } from "../../../../bridge/records/constellations/BuiltInTools";
import { Field } from "../../../foundation/controls/Field";
import { useConstellation, useHere } from "../../basics/here";
import { isGiven } from "../../basics/rights";
import { Choice } from "../sheets/Choice";
import styles from "../sheets/pair.module.css";
import { saveTool } from "./changes";
import { TICKET_LABEL_MAX, TOOL_TEXT_MAX } from "./limits";
import { ToolSheet, type ToolSheetProps, useToolDraft } from "./ToolSheet";

export function TicketsSheet({ tools: { tickets }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  const categories = useConstellation((detail) => detail.categories);
  const roles = useConstellation((detail) => detail.roles);
  // The nebula is taken out because the draft takes it as an argument of its own. Without settings
  // it is undefined and `saved` is empty.
  const { nebulaId: savedNebulaId, ...saved } = tickets.settings ?? {};
  // `saved` comes last, so a saved value replaces the standard one, also where it is null.
  const draft = useToolDraft<Omit<ToolSettings["tickets"], "nebulaId">>("tickets", savedNebulaId, {
    staffRoleId: null,
    categoryId: null,
    label: "Open a ticket",
    text: "Need help from staff? Open a private ticket.",
    ...saved,
  });
  const { fields, change } = draft;
  // The same list serves as the choices and as the check. If the saved role has gone or has become
  // self-assigned, `staffRoleId` turns null and the select shows "Owner and nebula managers only".
  const staff = roles.filter((role) => isGiven(role) && !role.selfAssign);
  // Whoever can take a role by themselves would read every ticket.
  const staffRoleId = staff.find(({ id }) => id === fields.staffRoleId)?.id ?? null;

  // On sending, `staffRoleId` stands after `fields` so that the checked role replaces the one in
  // the draft. The category is treated otherwise: one that is no longer listed stays as "a
  // category" and is sent unchanged until another is picked.
  return (
    <ToolSheet
      {...sheet}
      draft={draft}
      wide
      title="Tickets"
      about={
        'An "Open a ticket" button in a nebula you pick. Each ticket is a private nebula for that member and your staff.'
      }
      where="Post the button in"
      action="Post the button"
      done="The ticket button is posted."
      onSend={(nebulaId) =>
        saveTool(constellationId, "tickets", { ...fields, nebulaId, staffRoleId })
      }
    >
      <div className={styles.largeFirst}>
        <Choice
          label="Staff who see tickets"
          none="Owner and nebula managers only"
          choices={staff}
          value={staffRoleId}
          onChange={(next) => change({ staffRoleId: next })}
        />
        <Choice
          label="New tickets go in category"
          none="No category"
          choices={categories}
          unlisted="a category"
          value={fields.categoryId}
          onChange={(categoryId) => change({ categoryId })}
        />
      </div>
      <Field
        label="Message"
        autoComplete="off"
        maxLength={TOOL_TEXT_MAX}
        value={fields.text}
        onChange={(text) => change({ text })}
      />
      <Field
        label="Button text"
        autoComplete="off"
        maxLength={TICKET_LABEL_MAX}
        value={fields.label}
        onChange={(label) => change({ label })}
      />
    </ToolSheet>
  );
}
