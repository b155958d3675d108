import type { ReactNode } from "react";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { usePerson } from "../../basics/here";
import styles from "./StageFace.module.css";

export function useName(userId: string): string {
  const user = usePerson(userId);
  return isMe(userId) ? "You" : (user?.displayName ?? "Someone");
}

interface Props {
  id: string;
  size: number;
  /** What lies over it. */
  children?: ReactNode;
}

export function StageFace({ id, size, children }: Props) {
  const user = usePerson(id);
  return (
    <span className={styles.face}>
      <Avatar
        id={id}
        name={user?.displayName ?? "?"}
        avatarVersion={user?.avatarVersion}
        size={size}
        mine={isMe(id)}
      />
      {children}
    </span>
  );
}
