import { useId, useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { Meadow } from "../../foundation/brand/Garden";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import { Segmented } from "../../foundation/controls/Segmented";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { showToast } from "../../foundation/toast";
import { NO_FRIENDS, useFriends } from "../basics/friends";
import { changeSocial, refreshSocial } from "../basics/social";
import styles from "./HangDialog.module.css";
import { HangPicker } from "./HangPicker";

function labelFor(picked: readonly string[] | null): string {
  if (!picked) return "Tell all my friends";
  if (picked.length === 0) return "Tell friends";
  return `Tell ${picked.length} friend${picked.length === 1 ? "" : "s"}`;
}

const tell = (userIds: string[] | null, onRefused: (message: string) => void) =>
  changeSocial("hang", {
    // Its end is the server's to say.
    show: (state) => state,
    send: () => nimbro.social.hang(userIds),
    take: (state, myHang) => (myHang ? { ...state, myHang } : state),
    tell: onRefused,
  });

const Counted = ({ words, count }: { words: string; count: number | null }) => (
  <span>
    {words} <span className={styles.count}>{count}</span>
  </span>
);

/** Tells friends of my choice that I am free for a call. */
export function HangDialog({ onClose }: { onClose: () => void }) {
  const titleId = useId();
  const friends = useFriends(({ lists }) => lists?.friends ?? NO_FRIENDS);
  const [who, setWho] = useState<"all" | "some">("all");
  const [ids, setIds] = useState<readonly string[]>([]);
  const [problem, setProblem] = useState("");
  const [busy, run] = useBusy();
  const picked = who === "some" ? ids : null;

  const send = () =>
    run(async (isWanted) => {
      setProblem("");
      const answer = await tell(picked && [...picked], (message) =>
        isWanted() ? setProblem(message) : showToast(message),
      );
      if (!answer?.ok) return;
      refreshSocial();
      if (isWanted()) onClose();
    });

  return (
    <Dialog aria-labelledby={titleId} className={styles.dialog} onClose={onClose}>
      <div className={styles.hero} aria-hidden="true">
        <Meadow />
        <i />
        <i />
        <i />
      </div>
      <DialogTitle id={titleId}>Free to hang?</DialogTitle>
      <p className={styles.text}>
        Friends you pick get a gentle ping that you're free for a call for the next hour, with a
        button to call you.
      </p>
      <Segmented
        label="Who to tell"
        options={[
          { value: "all", label: <Counted words="All friends" count={friends.length} /> },
          { value: "some", label: <Counted words="Pick friends" count={ids.length || null} /> },
        ]}
        value={who}
        onChange={setWho}
      />
      {who === "some" && <HangPicker friends={friends} picked={ids} onPick={setIds} />}
      {problem && <Note text={problem} />}
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button disabled={busy || (picked ?? friends).length === 0} aria-busy={busy} onClick={send}>
          {busy ? "Telling them…" : labelFor(picked)}
        </Button>
      </DialogActions>
    </Dialog>
  );
}
