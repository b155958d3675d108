import { Section as Choices } from "./choices";
import { Section as Controls } from "./controls";
import { Section as Layers } from "./layers";
import { Section as Messages } from "./messages";
import { Section as Text } from "./text";

/** The other sections' pieces where it is always night. */
export function Section() {
  return (
    <div
      className="sky"
      style={{
        display: "grid",
        gap: 20,
        padding: 20,
        background: "var(--paper)",
        borderRadius: 16,
      }}
    >
      <Layers />
      <Messages />
      <Text />
      <Controls />
      <Choices />
    </div>
  );
}
