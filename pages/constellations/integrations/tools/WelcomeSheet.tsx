import { useState } from "react";
import { TextArea } from "../../../foundation/controls/Field";
import { useConstellation, useHere } from "../../basics/here";
import { saveTool } from "./changes";
import { GREETING_MAX } from "./limits";
import { ToolSheet, type ToolSheetProps } from "./ToolSheet";

export function WelcomeSheet({ tools: { welcome }, ...sheet }: ToolSheetProps) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const [typed, setTyped] = useState<string | null>(null);
  const message = typed ?? welcome.settings?.message ?? `Welcome to ${name}, {name}!`;
  return (
    <ToolSheet
      {...sheet}
      title="Welcome messages"
      about="Greets each new member in a nebula ({name} = their name)."
      savedNebulaId={welcome.settings?.nebulaId}
      action="Save"
      done="Saved."
      onSend={(nebulaId) => saveTool(constellationId, "welcome", { nebulaId, message })}
    >
      <TextArea
        label="Message ({name} = their name)"
        rows={3}
        maxLength={GREETING_MAX}
        value={message}
        onChange={setTyped}
      />
    </ToolSheet>
  );
}
