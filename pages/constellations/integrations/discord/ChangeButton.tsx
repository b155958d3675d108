import type { ComponentProps } from "react";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { type Send, type Stop, useBridgeChange } from "./useBridgeChange";

interface Props extends Pick<ComponentProps<"button">, "title" | "children"> {
  /** It reads like one in the text around it. */
  link?: boolean;
  stop?: Stop;
  send: Send;
}

/** Changes the bridge, and may go with what it does. */
export function ChangeButton({ link, stop, send, ...button }: Props) {
  const { disabled, busy, ref, change } = useBridgeChange<HTMLButtonElement>(stop);
  const press: ComponentProps<"button"> = {
    ...{ ...button, ref, disabled, "aria-busy": busy },
    onClick({ currentTarget, detail }) {
      // The second half of a double click would take it back.
      if (detail > 1) return;
      passFocusUp(currentTarget);
      change(send);
    },
  };
  return link ? <LinkButton {...press} /> : <Button small look="quiet" {...press} />;
}
