import { useEffect, useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { followChanges } from "../../foundation/followChanges";
import { createLoads } from "../../foundation/lateAnswers";
import { answerOf } from "../../foundation/session";

/** My address while it waits to be confirmed, and a way to ask anew at once. */
export function useUnconfirmedEmail() {
  const [email, setEmail] = useState<string | null>(null);
  const [{ load }] = useState(() =>
    createLoads(
      () => answerOf(nimbro.account.get()),
      (answer) => {
        // A server that says nothing of it asks for nothing.
        if (answer.ok) setEmail(answer.data.emailVerified === false ? answer.data.email : null);
      },
    ),
  );
  useEffect(() => followChanges(load, ({ type }) => type === "account:changed"), [load]);
  return [email, load] as const;
}
