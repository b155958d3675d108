import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { dotFor, STATUS_LABEL } from "../../foundation/avatars/presence";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useMyAccount } from "../../people/basics/myAccount";
import styles from "./MePanel.module.css";

/** Who is signed in, and how they appear to others. `children` stand at its end. */
export function MePanel({ me, children }: { me: User; children: ReactNode }) {
  const { status, statusText } = useMyAccount((account) => account.myStatus);
  return (
    <section aria-label="My account" className={styles.panel}>
      <Avatar
        mine
        id={me.id}
        name={me.displayName}
        avatarVersion={me.avatarVersion}
        size={40}
        status={dotFor(status)}
      />
      <div className={styles.words}>
        <p className={styles.name}>
          <EmojiText text={me.displayName} />
        </p>
        <p className={styles.line} title={statusText ?? undefined}>
          @{me.username} · <EmojiText text={statusText || STATUS_LABEL[status]} />
        </p>
      </div>
      {children}
    </section>
  );
}
