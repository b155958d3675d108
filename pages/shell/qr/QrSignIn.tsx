import { useEffect, useEffectEvent, useState } from "react";
import type { SignedInUser } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { Dots } from "../../foundation/controls/Dots";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { AuthFooter, AuthForm } from "../signIn/AuthLayout";
import { ErrorLine } from "../signIn/messages";
import { QrImage } from "./QrImage";
import styles from "./QrSignIn.module.css";
import { type QrView, startTickets } from "./tickets";

const LOADING: QrView = { kind: "loading" };

interface Props {
  keepSignedIn: boolean;
  onSignedIn: (user: SignedInUser) => void;
  onBack: () => void;
}

/** Signs this computer in from a phone that is signed in already. */
export function QrSignIn({ keepSignedIn, onSignedIn, onBack }: Props) {
  const [view, setView] = useState(LOADING);
  const signIn = useEffectEvent(onSignedIn);
  const halted = view.kind === "declined" || view.kind === "problem";

  useEffect(() => {
    if (!halted) return startTickets(keepSignedIn, setView, (user) => signIn(user));
  }, [halted, keepSignedIn]);

  return (
    <AuthForm
      heading="Sign in with your phone"
      lead="Open your phone's camera and point it at the code. Nimbro on your phone will ask you to approve."
    >
      <div className={styles.box} aria-live="polite">
        <div key={view.kind} className={styles.content}>
          <BoxContent view={view} onAgain={() => setView(LOADING)} />
        </div>
      </div>
      <ol className={styles.steps}>
        <li>Sign in to Nimbro on your phone first.</li>
        <li>Point the camera at the code and tap the link that appears.</li>
        <li>Check it says this computer, then tap Sign in.</li>
      </ol>
      <AuthFooter>
        <LinkButton onClick={onBack}>Use your password instead</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}

function BoxContent({ view, onAgain }: { view: QrView; onAgain: () => void }) {
  switch (view.kind) {
    case "loading":
      return (
        <>
          <Dots />
          <p>Making a code…</p>
        </>
      );
    case "showing":
      return <QrImage text={view.url} />;
    case "scanned": {
      const { id, displayName, avatarVersion } = view.by;
      return (
        <>
          <Avatar
            id={id}
            name={displayName}
            avatarVersion={avatarVersion}
            size={64}
            className={styles.face}
          />
          <p>
            <strong>
              <EmojiText text={displayName} />
            </strong>{" "}
            Approve on your phone
          </p>
        </>
      );
    }
    case "declined":
      return (
        <>
          <strong>Declined on your phone</strong>
          <Button small onClick={onAgain}>
            Show a new code
          </Button>
        </>
      );
    case "problem":
      return (
        <>
          <ErrorLine message={view.message} />
          <Button small onClick={onAgain}>
            Try again
          </Button>
        </>
      );
  }
}
