import { useSky } from "../../foundation/look/useSky";
import { Section as Choices } from "./choices";
import { Section as Controls } from "./controls";
import { Section as Layers } from "./layers";
import { Section as Messages } from "./messages";
import { Section as Text } from "./text";

/** The other sections' pieces where it is always night. */
export function Section() {
  useSky();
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
