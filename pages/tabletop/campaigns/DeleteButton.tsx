import { type ComponentProps, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { DeleteQuestion } from "../table/DeleteQuestion";

/** Asks before it comes to that. */
export function DeleteButton(question: Omit<ComponentProps<typeof DeleteQuestion>, "onClose">) {
  const [asks, setAsks] = useState(false);
  return (
    <>
      <Button look="wary" small onClick={() => setAsks(true)}>
        Delete
      </Button>
      {asks && <DeleteQuestion {...question} onClose={() => setAsks(false)} />}
    </>
  );
}
