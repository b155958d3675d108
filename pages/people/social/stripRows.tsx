/*
 * Draws the three kinds of row in the strip of friends. A shared Row puts the face, the name, a
 * small line and an optional end piece into one button, and the exported components fill it for a
 * broadcast, a friend who is free and a birthday. None of them keeps state: what a press does is
 * up to the callbacks they are given.
 */
import type { ReactNode } from "react";
import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../foundation/icons/calls";
import marks from "../basics/marks.module.css";
import styles from "./SocialStrip.module.css";

interface RowProps {
  person: User;
  title: string;
  onPress: () => void;
  /** On the face. */
  mark?: ReactNode;
  /**
   * Ends up as data-ring on the face for the stylesheet. Without it the attribute is left out.
   */
  ring?: "live" | "free";
  /**
   * Becomes aria-current. False and undefined both leave that attribute out.
   */
  isOpen?: boolean;
  line: ReactNode;
  /** At the end of the row. */
  children?: ReactNode;
}

/**
 * The whole row is a button, and a button must not contain another one. A second control has to
 * stand beside the row, as in HangRow.
 */
function Row({ person, title, onPress, mark, ring, isOpen, line, children }: RowProps) {
  const { id, displayName, avatarVersion } = person;
  return (
    <button
      type="button"
      className={styles.person}
      title={title}
      aria-current={isOpen ? "page" : undefined}
      onClick={onPress}
    >
      <span className={styles.face} data-ring={ring}>
        <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={32} />
        {mark}
      </span>
      <span className={styles.words}>
        <strong dir="auto">
          <EmojiText text={displayName} />
        </strong>{" "}
        <small>{line}</small>
      </span>
      {children}
    </button>
  );
}

interface LiveProps {
  person: User;
  broadcast: LiveBroadcast;
  isOpen: boolean;
  onPress: () => void;
}

export function LiveRow({ person, broadcast, isOpen, onPress }: LiveProps) {
  // The title may be empty. Then the tooltip reads "Watch Ana" for a friend of that name, and the
  // line gives the viewers, as in "3 watching". A title takes both places, and the count is not
  // shown.
  const { title, viewers } = broadcast;
  return (
    <Row
      person={person}
      title={title || `Watch ${person.displayName}`}
      ring="live"
      isOpen={isOpen}
      line={
        <>
          <span className={marks.live}>LIVE</span>{" "}
          <bdi className={styles.about}>
            <EmojiText text={title || `${viewers} watching`} />
          </bdi>
        </>
      }
      onPress={onPress}
    >
      <span className={styles.watch}>Watch</span>
    </Row>
  );
}

interface HangProps {
  person: User;
  minutes: number;
  onMessage: () => void;
  onCall: () => void;
}

/**
 * Two buttons side by side: the row writes a message, the icon calls. The minutes are shown as
 * they come, so leaving out a friend with none left is up to the caller.
 */
export function HangRow({ person, minutes, onMessage, onCall }: HangProps) {
  return (
    <div className={styles.free}>
      <Row
        person={person}
        title={`Message ${person.displayName}`}
        ring="free"
        line={`Free to hang · ${minutes} min`}
        onPress={onMessage}
      />
      <IconButton label={`Call ${person.displayName}`} title="Call" onClick={onCall}>
        <PhoneIcon size={18} />
      </IconButton>
    </div>
  );
}

/**
 * The cake lies on the face as its mark. As neither ring nor isOpen is passed, the row carries no
 * data-ring and no aria-current.
 */
export function BirthdayRow({ person, onPress }: { person: User; onPress: () => void }) {
  return (
    <Row
      person={person}
      title={`Wish ${person.displayName} a happy birthday`}
      mark={
        <span className={styles.cake}>
          <EmojiText text="🎂" />
        </span>
      }
      line="Birthday today"
      onPress={onPress}
    />
  );
}
