import type { ReactNode } from "react";
import { Button } from "../../../foundation/controls/Button";
import { ChatIcon, FriendsIcon } from "../../../foundation/icons/people";
import styles from "./ClosingCard.module.css";
import { Step, type StepPlace } from "./Step";

/** Each names only what the main screen has. */
const WAYS: Record<string, { icon: ReactNode; line: ReactNode }> = {
  tabs: {
    icon: <FriendsIcon />,
    line: (
      <>
        <b>Friends and Groups</b> are the tabs at the top of your sidebar.
      </>
    ),
  },
  chats: {
    icon: <ChatIcon />,
    line: (
      <>
        Chats sit in <b>Pinned</b> and <b>Chats</b>. Click a section’s name to fold it, or ⋯ to hide
        it.
      </>
    ),
  },
};

export function ClosingCard({ onDone, ...place }: StepPlace & { onDone: () => void }) {
  return (
    <div role="status" className={styles.card}>
      <Step {...place} title="You’re all set. Glow on!">
        <ul aria-label="Find your way around" className={styles.ways}>
          {Object.entries(WAYS).map(([name, { icon, line }]) => (
            <li key={name}>
              {icon}
              <span>{line}</span>
            </li>
          ))}
        </ul>
        <div>
          <Button onClick={onDone}>Start chatting</Button>
        </div>
      </Step>
    </div>
  );
}
