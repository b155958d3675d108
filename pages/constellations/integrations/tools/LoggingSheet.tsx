/*
 * Lets staff choose which kinds of events are copied to a nebula. The saved flags become a list of
 * picked ids for the chips, and on sending the list is turned back into one flag for each kind.
 */
import { useHere } from "../../basics/here";
import { ToggleChips } from "../sheets/ToggleChips";
import { saveTool } from "./changes";
import { ToolSheet, type ToolSheetProps, useToolDraft } from "./ToolSheet";

/**
 * The ids are also the names of the flags in the settings. A new kind needs its line in `onSend`
 * too, or its chip would change nothing.
 */
const LOGGED = [
  { id: "joins", label: "Joins and leaves" },
  { id: "messages", label: "Edits and deletes" },
  { id: "roles", label: "Roles" },
  { id: "moderation", label: "Bans, time-outs and other moderation" },
] as const;

export function LoggingSheet({ tools: { logging }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  // Only a saved `false` turns a kind off, so without any settings all four start picked.
  const saved = LOGGED.flatMap(({ id }) => (logging.settings?.[id] === false ? [] : [id]));
  const draft = useToolDraft("logging", logging.settings?.nebulaId, { picked: saved as string[] });
  const { picked } = draft.fields;

  return (
    <ToolSheet
      {...sheet}
      draft={draft}
      title="Logging"
      about="Copies what happens to a staff nebula. Never the text of messages."
      where="Log to"
      action="Save"
      done="Saved."
      onSend={(nebulaId) =>
        saveTool(constellationId, "logging", {
          nebulaId,
          joins: picked.includes("joins"),
          messages: picked.includes("messages"),
          roles: picked.includes("roles"),
          moderation: picked.includes("moderation"),
        })
      }
    >
      <ToggleChips
        label="What to log"
        choices={LOGGED}
        picked={picked}
        onChange={(picked) => draft.change({ picked })}
      />
    </ToolSheet>
  );
}
