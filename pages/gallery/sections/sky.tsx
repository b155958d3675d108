import { useNight } from "../../foundation/look/useNight";
import { Section as Choices } from "./choices";
import { Section as Controls } from "./controls";
import { Section as Layers } from "./layers";
import { Section as Messages } from "./messages";
import { Section as Text } from "./text";

/** The other sections' pieces where it is always night. */
export function Section() {
  useNight("sky");
  return (
    <>
      <Layers />
      <Messages />
      <Text />
      <Controls />
      <Choices />
    </>
  );
}
