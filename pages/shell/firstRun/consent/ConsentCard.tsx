/*
 * Draws the card on which a person allows or cancels an outside app's request. It keeps the ticks
 * itself and hands them over in one piece when Allow is pressed; sending, closing and failing are
 * left to the parent, which reports back through `busy`. Name and photo stand as a ticked box that
 * can't be changed, while roles and email appear only when the scopes ask for them.
 */
import { useId, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Firefly } from "../../../foundation/brand/Firefly";
import type { ConsentChoice } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { initialsOf } from "../../../foundation/text/initials";
import styles from "./ConsentCard.module.css";
import type { ConsentRequest, OutsideApp } from "./consent";

interface Props {
  me: User;
  request: ConsentRequest;
  /**
   * True while an answer is on its way. Both buttons rest meanwhile, so neither can send a second
   * one.
   */
  busy: boolean;
  onAllow: (choice: ConsentChoice) => void;
  onCancel: () => void;
  /**
   * Apart from `onCancel`, since the parent gives leaving the dialog another meaning while an
   * answer is under way.
   */
  onClose: () => void;
}

/** Who asks, for whose account, and what they would get. */
export function ConsentCard({ me, request, busy, onAllow, onCancel, onClose }: Props) {
  const { app, scopes, constellations, allowedBefore } = request;
  const titleId = useId();
  const listId = useId();
  // Starts unticked whatever the request holds, so the address is shared only after a deliberate
  // tick.
  const [email, setEmail] = useState(false);
  // Tells which button carries `aria-busy`, as `busy` alone is the same for both.
  const [allowing, setAllowing] = useState(false);
  // Read once, as the card mounts: a later `request` wouldn't change the ticks, so another request
  // needs a new card. With "a" not picked and "b" picked it begins as ["b"].
  const [picked, setPicked] = useState(() =>
    constellations.flatMap(({ id, picked }) => (picked ? [id] : [])),
  );

  // Takes the id out before adding it at the end, so none stands twice and the order is that of
  // ticking: ["b"] becomes ["b", "a"] when "a" is ticked. An id that is unticked and ticked again
  // moves to the end.
  const pick = (id: string, on: boolean) =>
    setPicked((all) => [...all.filter((other) => other !== id), ...(on ? [id] : [])]);

  function allow(): void {
    setAllowing(true);
    onAllow({ email, constellationIds: picked });
  }

  return (
    <Dialog
      staysOnPress
      aria-labelledby={titleId}
      width={440}
      className={styles.card}
      onClose={onClose}
    >
      <div className={styles.pair} aria-hidden="true">
        <span className={styles.badge}>
          <EmojiText text={initialsOf(app.name)} />
        </span>
        <span className={styles.joint} />
        <span className={styles.mark}>
          <Firefly width={44} glowing />
        </span>
      </div>
      <header>
        <DialogTitle id={titleId}>
          <EmojiText text={app.name} /> wants to use your Nimbro account
        </DialogTitle>
        {app.firstParty && <span className={styles.tag}>Made by Nimbro</span>}
      </header>

      <div className={styles.account}>
        <Avatar id={me.id} name={me.displayName} avatarVersion={me.avatarVersion} size={36} mine />
        <span>
          <strong>
            <EmojiText text={me.displayName} />
          </strong>
          <span>@{me.username}</span>
        </span>
      </div>

      <section>
        <h3 id={listId}>It will get</h3>
        <ul aria-labelledby={listId}>
          <li>
            <Checkbox checked disabled onChange={() => {}}>
              Your Nimbro name and photo
            </Checkbox>
          </li>
          {scopes.includes("roles") &&
            constellations.map(({ id, name }) => (
              <li key={id}>
                <Checkbox checked={picked.includes(id)} onChange={(on) => pick(id, on)}>
                  <span>
                    Your roles in{" "}
                    <strong>
                      <EmojiText text={name} />
                    </strong>
                  </span>
                </Checkbox>
              </li>
            ))}
          {scopes.includes("email") && (
            <li>
              <Checkbox checked={email} onChange={setEmail}>
                <span>
                  Your email address <small>(optional)</small>
                </span>
              </Checkbox>
            </li>
          )}
        </ul>
        <p>It never sees your messages, friends or password.</p>
      </section>

      <DialogActions>
        <Button look="quiet" disabled={busy} aria-busy={busy && !allowing} onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={busy} aria-busy={busy && allowing} onClick={allow}>
          {allowedBefore ? "Continue" : "Allow"}
        </Button>
      </DialogActions>
      <Foot app={app} />
    </Dialog>
  );
}

/**
 * The page opens in a new tab and gets neither a handle on this window nor its address as the
 * referrer.
 */
const Outside = ({ href, children }: { href: string; children: string }) => (
  <a href={href} target="_blank" rel="noopener noreferrer">
    {children}
  </a>
);

function Foot({ app }: { app: OutsideApp }) {
  const { name, firstParty, madeBy, privacyUrl, termsUrl } = app;
  const maker = madeBy?.replace(/^https:\/\//i, "") || "someone else";
  return (
    <footer>
      {!firstParty && (
        <>
          Made by <EmojiText text={maker} />, not by Nimbro.{" "}
        </>
      )}
      {privacyUrl && (
        <>
          <EmojiText text={name} />
          's <Outside href={privacyUrl}>privacy policy</Outside>
          {termsUrl && (
            <>
              {" "}
              and <Outside href={termsUrl}>terms</Outside>
            </>
          )}{" "}
          say how it uses your info.{" "}
        </>
      )}
      Disconnect it any time in Settings → Connected apps.
    </footer>
  );
}
