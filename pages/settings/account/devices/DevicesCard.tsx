import { useRef, useState } from "react";
import type { SignedInDevice } from "../../../../bridge/records/Account";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { useKeptCopy } from "../../../foundation/answers/keptCopy";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { LinkButton } from "../../../foundation/controls/Button";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import { Row } from "../../../foundation/rows/Row";
import { showToast } from "../../../foundation/toast";
import { accountCopy } from "../../../people/basics/account/accountCopy";
import { DeviceItem } from "./DeviceItem";
import styles from "./DevicesCard.module.css";
import { signedOutOf } from "./deviceTexts";

const devicesCopy = accountCopy("devices", () => nimbro.account.sessions());

/** Takes them from the list at once: until that comes anew, they would seem to be signed in still. */
const keepOnly = (isSignedIn: (device: SignedInDevice) => boolean) =>
  devicesCopy.hear((old) => old && { sessions: old.sessions.filter(isSignedIn) });

const ALL_OTHERS = "others";

/** Where the account is signed in, and how to end that. */
export function DevicesCard() {
  const devices = useKeptCopy(devicesCopy)?.sessions;
  const [note, setNote] = useState<NoteProps | null>(null);
  /** What was signed out last: a device's id, or all others. */
  const [target, setTarget] = useState<string | null>(null);
  const [busy, run] = useBusy();
  const card = useRef<HTMLFieldSetElement>(null);
  const others = devices?.filter(({ current }) => !current) ?? [];
  const isLeaving = (which: string) => busy && target === which;

  const signOut = <Data,>(
    which: string,
    call: () => Promise<ApiResult<Data>>,
    take: (answer: ApiResult<Data>) => NoteProps,
  ) =>
    run(async (isWanted) => {
      setTarget(which);
      // The pressed button goes with its device. From the next one, a second Enter would sign out too.
      card.current?.focus({ preventScroll: true });
      const answer = await answerOf(call());
      const news = answer && take(answer);
      if (isWanted()) setNote(news);
      // Whoever has left the page thinks that device signed out.
      else if (news && !news.ok) showToast(news.text);
    });

  const signOutOf = ({ id, deviceName }: SignedInDevice) =>
    signOut(
      id,
      () => nimbro.account.signOutDevice(id),
      (answer) => {
        void devicesCopy.load();
        // Somebody else may have been faster.
        if (!answer.ok && answer.error !== "not_found") return { text: answer.message };
        keepOnly((device) => device.id !== id);
        return { ok: true, text: `Signed out of ${deviceName ?? "that device"}.` };
      },
    );

  const signOutOfOthers = () =>
    signOut(ALL_OTHERS, nimbro.account.signOutOtherDevices, (answer) => {
      if (!answer.ok) return { text: answer.message };
      void devicesCopy.load();
      keepOnly(({ current }) => current);
      const { signedOut } = answer.data;
      const text = signedOut > 0 ? signedOutOf(signedOut) : "No other devices were signed in.";
      return { ok: true, text };
    });

  return (
    <fieldset ref={card} aria-label="Devices" tabIndex={-1} className={styles.devices}>
      {!devices && <Row label="Loading…" />}
      {devices?.map((device) => (
        <DeviceItem
          key={device.id}
          device={device}
          busy={busy}
          leaving={isLeaving(device.id)}
          onSignOut={() => signOutOf(device)}
        />
      ))}
      {(note || others.length > 1) && (
        <footer className={styles.end}>
          {note && <Note {...note} />}
          {others.length > 1 && (
            <LinkButton disabled={busy} aria-busy={isLeaving(ALL_OTHERS)} onClick={signOutOfOthers}>
              {isLeaving(ALL_OTHERS) ? "Signing out…" : "Sign out of all other devices"}
            </LinkButton>
          )}
        </footer>
      )}
    </fieldset>
  );
}
