/*
 * Draws a row for a person outside the friend list: a face that opens the profile, the names over
 * one line of text, and buttons supplied by the caller. The row knows nothing of requests or
 * blocks; the caller's text and buttons carry that.
 */
import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { FaceButton } from "../../foundation/avatars/FaceButton";
import rows from "../../foundation/controls/rows.module.css";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import type { FriendActions } from "./FriendActions";
import styles from "./names.module.css";

/** Somebody who is not a friend, with the buttons that settle what becomes of them. */
export function PersonRow(props: {
  person: User;
  /**
   * The line under the names, such as when a request was sent.
   */
  sub: string;
  onViewProfile: FriendActions["onViewProfile"];
  children: ReactNode;
}) {
  return (
    <li className={rows.row}>
      <FaceButton person={props.person} onOpen={props.onViewProfile} />
      <div className={rows.words}>
        <Names person={props.person} />
        <p className={rows.line}>{props.sub}</p>
      </div>
      <div className={rows.buttons}>{props.children}</div>
    </li>
  );
}

/**
 * The display name sits in a bdi element, so a name written right to left can't reorder the
 * username beside it. Children follow the username on the same line; PersonRow passes none.
 */
export function Names({ person, children }: { person: User; children?: ReactNode }) {
  return (
    <p className={styles.names}>
      <bdi className={rows.name}>
        <EmojiText text={person.displayName} />
      </bdi>{" "}
      <span className={styles.username}>@{person.username}</span>
      {children}
    </p>
  );
}
