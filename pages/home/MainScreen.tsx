import { useEffect } from "react";
import type { SignedInUser } from "../../bridge/records/User";
import { Firefly } from "../foundation/brand/Firefly";
import { Meadow } from "../foundation/brand/Garden";
import { Wordmark } from "../foundation/brand/Wordmark";
import { useConnection } from "../foundation/connection";
import { Button } from "../foundation/controls/Button";
import { LogOutIcon } from "../foundation/icons/people";
import { firstName } from "../people/basics/names";
import { ConnectionState } from "./ConnectionState";
import styles from "./MainScreen.module.css";

interface Props {
  user: SignedInUser;
  /** The line is closed, and the server is being told. */
  signingOut?: boolean;
  onLogout: () => void;
  onSessionExpired: () => void;
}

/** The main window after sign-in. It lives as long as one session does. */
export function MainScreen({ user, signingOut, onLogout, onSessionExpired }: Props) {
  const expired = useConnection((connection) => connection.expired);

  useEffect(() => {
    if (expired) onSessionExpired();
  }, [expired, onSessionExpired]);

  return (
    <div className={styles.screen}>
      <header className={`${styles.bar} drag-area`}>
        <Wordmark height={20} />
        {!signingOut && <ConnectionState />}
        <Button look="quiet" small disabled={signingOut} aria-busy={signingOut} onClick={onLogout}>
          <LogOutIcon />
          Log out
        </Button>
      </header>
      <main className={styles.content}>
        <Meadow />
        <div className={styles.greeting}>
          <Firefly width={176} glowing />
          <h1>Hi, {firstName(user)}</h1>
          <p>
            You're signed in as <strong>@{user.username}</strong>.
          </p>
        </div>
      </main>
    </div>
  );
}
