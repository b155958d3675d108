/*
 * Ends the welcome with a card that says where things are on the main screen and holds the button
 * that leaves it. The tips live in the `WAYS` record, each an icon and a line, and the card lists
 * them in the order they are written, so a tip is added or moved there alone. The record's names
 * serve as React keys and aren't shown.
 */
import type { ReactNode } from "react";
import { GalaxyIcon, StarIcon } from "../../../constellations/basics/icons";
import { Button } from "../../../foundation/controls/Button";
import { ChatIcon, FriendsIcon, GroupIcon } from "../../../foundation/icons/people";
import styles from "./ClosingCard.module.css";
import { Step, type StepPlace } from "./Step";

/** Each names only what the main screen has. */
const WAYS: Record<string, { icon: ReactNode; line: ReactNode }> = {
  tabs: {
    icon: <FriendsIcon />,
    line: (
      <>
        <b>Friends, Groups, Constellations</b> are the tabs at the top of your sidebar.
      </>
    ),
  },
  chats: {
    icon: <ChatIcon />,
    line: (
      <>
        Chats sit in <b>Pinned</b>, <b>Constellations</b> and <b>Chats</b>. Click a section’s name
        to fold it, or ⋯ to hide it.
      </>
    ),
  },
  constellations: {
    icon: <GalaxyIcon />,
    line: (
      <>
        In a constellation, <b>Manage</b> (or <b>Options</b>) opens its menu, and <b>You</b> is your
        own settings.
      </>
    ),
  },
  folders: {
    icon: <GroupIcon />,
    line: (
      <>
        Drag constellations on the left to reorder them. Drop one on another to make a <b>folder</b>
        .
      </>
    ),
  },
  look: {
    icon: <StarIcon />,
    line: (
      <>
        Pick a <b>Constellations look</b> any time in Settings → Appearance.
      </>
    ),
  },
};

/**
 * Takes out `onDone`, which runs only from the button, and passes the other props to `Step`
 * untouched, so a change to `StepPlace` needs none here.
 */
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
