import { useState } from "react";
import { answerOf, inSession } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { Button } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { Note } from "../../foundation/controls/Note";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { showToast } from "../../foundation/toast";
import { useProblem } from "../../foundation/useProblem";
import { detailOf, forgetConstellation, loadConstellation } from "../basics/details";
import { useConstellation, useHere } from "../basics/here";
import { reloadLists } from "../basics/lists/lists";
import { adminApi } from "./basics/adminApi";
import styles from "./DeletePage.module.css";

/** The end of the constellation, for its owner alone. */
export function DeletePage() {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const [typed, setTyped] = useState("");
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();

  const isStillThere = () =>
    inSession(loadConstellation(constellationId).then(() => detailOf(constellationId) !== null));

  const remove = () =>
    run(async () => {
      tell(null);
      const answer = await answerOf(adminApi.remove(constellationId, typed.trim()), tell);
      if (!answer) return;
      // The server may do it all the same when it was too slow to say so.
      if (!answer.ok && (await isStillThere()) !== false) return;
      forgetConstellation(constellationId);
      reloadLists();
      showToast(`${name} was deleted.`);
    });

  return (
    <form
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault();
        if (typed.trim() === name) void remove();
      }}
    >
      <p>
        Deleting{" "}
        <b>
          <EmojiText text={name} />
        </b>{" "}
        removes every nebula and all their messages and files, for everyone. It can't be undone. If
        you just want to step back, you can transfer ownership from Members instead.
      </p>
      <Field
        label={<EmojiText text={`Type ${name} to confirm`} />}
        autoComplete="off"
        value={typed}
        onChange={setTyped}
      />
      {problem && <Note text={problem} />}
      <Button type="submit" look="danger" disabled={busy || typed.trim() !== name} aria-busy={busy}>
        Delete constellation
      </Button>
    </form>
  );
}
