import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { rollDice } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";

/** Below whatever tab is open. */
export function DiceTray() {
  const cf = useCfStore();
  const [expression, setExpression] = useState("");
  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        void rollDice(cf, expression);
      }}
    >
      <Field label="Roll: dice like 2d6+3" value={expression} onChange={setExpression} />
      <Button type="submit">Roll</Button>
    </form>
  );
}
