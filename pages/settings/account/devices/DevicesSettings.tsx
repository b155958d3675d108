import { useState } from "react";
import type { SignedInDevice } from "../../../../bridge/records/Account";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { nimbro } from "../../../foundation/bridge";
import { LinkButton } from "../../../foundation/controls/Button";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import { answerOf } from "../../../foundation/session";
import { useBusy } from "../../../foundation/useBusy";
import { accountCopy, useAccountCopy } from "../../../people/basics/accountDetails";
import { Card } from "../../rows/Section";
import { Device } from "./Device";
import styles from "./DevicesSettings.module.css";
import { signedOutOf } from "./deviceTexts";

const devicesCopy = accountCopy("devices", () => nimbro.account.sessions());

const ALL_OTHERS = "others";

/** Where the account is signed in, and how to end that. */
export function DevicesSettings() {
  const devices = useAccountCopy(devicesCopy)?.sessions;
  const [note, setNote] = useState<NoteProps | null>(null);
  /** A device's id, or all others. */
  const [leaving, setLeaving] = useState<string | null>(null);
  const [busy, run] = useBusy();
  const others = devices?.filter(({ current }) => !current) ?? [];

  const signOut = <Data,>(
    target: string,
    call: () => Promise<ApiResult<Data>>,
    noteOf: (answer: ApiResult<Data>) => NoteProps,
  ) =>
    run(async (isWanted) => {
      setLeaving(target);
      const answer = await answerOf(call());
      if (!answer || !isWanted()) return;
      setLeaving(null);
      setNote(noteOf(answer));
      if (answer.ok || target !== ALL_OTHERS) void devicesCopy.load();
    });

  const signOutOf = ({ id, deviceName }: SignedInDevice) =>
    signOut(
      id,
      () => nimbro.account.signOutDevice(id),
      (answer) =>
        // Somebody else may have been faster.
        answer.ok || answer.error === "not_found"
          ? { ok: true, text: `Signed out of ${deviceName ?? "that device"}.` }
          : { text: answer.message },
    );

  const signOutOfOthers = () =>
    signOut(ALL_OTHERS, nimbro.account.signOutOtherDevices, (answer) => {
      if (!answer.ok) return { text: answer.message };
      const { signedOut } = answer.data;
      const text = signedOut > 0 ? signedOutOf(signedOut) : "No other devices were signed in.";
      return { ok: true, text };
    });

  return (
    <Card>
      {!devices && <p className={styles.loading}>Loading…</p>}
      {devices?.map((device) => (
        <Device
          key={device.id}
          device={device}
          busy={busy}
          leaving={leaving === device.id}
          onSignOut={() => signOutOf(device)}
        />
      ))}
      {(note || others.length > 1) && (
        <footer className={styles.end}>
          {note && <Note {...note} />}
          {others.length > 1 && (
            <LinkButton
              disabled={busy}
              aria-busy={leaving === ALL_OTHERS}
              onClick={signOutOfOthers}
            >
              {leaving === ALL_OTHERS ? "Signing out…" : "Sign out of all other devices"}
            </LinkButton>
          )}
        </footer>
      )}
    </Card>
  );
}
