import type { User } from "../../../../../bridge/records/User";
import { Avatar } from "../../../../foundation/avatars/Avatar";
import { ShieldIcon } from "./icons";
import styles from "./ModFace.module.css";

interface Props {
  /** Null for what the constellation does by itself. */
  person: User | null;
  size?: number;
}

/** Whoever did something, or had it done to them. */
export const ModFace = ({ person, size = 30 }: Props) =>
  person ? (
    <Avatar
      id={person.id}
      name={person.displayName}
      avatarVersion={person.avatarVersion}
      size={size}
    />
  ) : (
    <span className={styles.nobody} style={{ width: size, height: size }} aria-hidden="true">
      <ShieldIcon size={Math.round(size * 0.55)} />
    </span>
  );
