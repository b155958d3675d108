import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./rows.module.css";

/** Somebody who is not a friend, with the buttons that settle what becomes of them. */
export function PersonRow(props: { person: User; sub: string; children: ReactNode }) {
  const { id, displayName, avatarVersion } = props.person;
  return (
    <li className={styles.row}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} />
      <div className={styles.words}>
        <Names person={props.person} />
        <p className={styles.line}>{props.sub}</p>
      </div>
      <div className={styles.buttons}>{props.children}</div>
    </li>
  );
}

export function Names({ person, children }: { person: User; children?: ReactNode }) {
  return (
    <p className={styles.names}>
      <bdi className={styles.name}>
        <EmojiText text={person.displayName} />
      </bdi>{" "}
      <span className={styles.username}>@{person.username}</span>
      {children}
    </p>
  );
}
