import type { ReactNode } from "react";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { memberOf } from "../../basics/rights";
import { useConstellation } from "../here";
import styles from "./StageFace.module.css";

/** Of a large constellation not everybody is known. */
export const useMember = (userId: string) =>
  useConstellation(({ members }) => memberOf(members, userId)?.user);

export function useName(userId: string): string {
  const user = useMember(userId);
  return isMe(userId) ? "You" : (user?.displayName ?? "Someone");
}

interface Props {
  id: string;
  size: number;
  /** What lies over it. */
  children?: ReactNode;
}

export function StageFace({ id, size, children }: Props) {
  const user = useMember(id);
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
