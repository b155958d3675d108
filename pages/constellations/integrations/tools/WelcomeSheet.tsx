import { TextArea } from "../../../foundation/controls/Field";
import { useConstellation, useHere } from "../../basics/here";
import { saveTool } from "./changes";
import { GREETING_MAX } from "./limits";
import { ToolSheet, type ToolSheetProps, useToolDraft } from "./ToolSheet";

export function WelcomeSheet({ tools: { welcome }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const draft = useToolDraft("welcome", welcome.settings?.nebulaId, {
    message: welcome.settings?.message ?? `Welcome to ${name}, {name}!`,
  });
  const { message } = draft.fields;
  return (
    <ToolSheet
      {...sheet}
      draft={draft}
      title="Welcome messages"
      about="Greets each new member in a nebula ({name} = their name)."
      action="Save"
      done="Saved."
      onSend={(nebulaId) => saveTool(constellationId, "welcome", { nebulaId, message })}
    >
      <TextArea
        label="Message ({name} = their name)"
        rows={3}
        maxLength={GREETING_MAX}
        value={message}
        onChange={(message) => draft.change({ message })}
      />
    </ToolSheet>
  );
}
