import type { ComponentProps } from "react";
import { useBusy } from "../answers/useBusy";
import { Button } from "./Button";

interface Props extends Omit<ComponentProps<typeof Button>, "aria-busy" | "disabled" | "onClick"> {
  work: Parameters<ReturnType<typeof useBusy>[1]>[0];
}

/** Rests while its work is under way. After a quick answer, the second half of a double click begins no more of it. */
export function WorkButton({ work, ...button }: Props) {
  const [busy, run] = useBusy();
  return (
    <Button
      disabled={busy}
      aria-busy={busy}
      onClick={({ detail }) => detail < 2 && void run(work)}
      {...button}
    />
  );
}
