/*
 * Holds the texts and the order of the sound settings as plain data. SoundsSection draws a card
 * for each group and a SoundRow for each entry, top to bottom as they stand here.
 */
import type { SoundEvent } from "../../../../bridge/sounds";

export interface SoundText {
  /**
   * Does several jobs: it is the key of the choice in the sound settings, picks the options, marks
   * the row that is playing and serves as React key. An event listed twice in a group would clash.
   */
  event: SoundEvent;
  label: string;
  /**
   * Left out where the label says enough, as with "Message sound".
   */
  about?: string;
}

interface SoundGroup {
  /**
   * The heading, and the group's React key too, so no two groups may share one.
   */
  label: string;
  rows: SoundText[];
}

/**
 * The types don't check that this list is complete: a new SoundEvent gets no row until it is added
 * here.
 */
export const SOUND_GROUPS: SoundGroup[] = [
  {
    label: "Messages",
    rows: [
      { event: "message", label: "Message sound" },
      {
        event: "messageSent",
        label: "Message sent sound",
        about: "Plays when you send a message. Off unless you pick one.",
      },
      {
        event: "constellationMessage",
        label: "Constellation message sound",
        about: "Plays for messages in your constellations.",
      },
    ],
  },
  {
    label: "Friends",
    rows: [
      { event: "friendRequest", label: "Friend request sound" },
      {
        event: "friendOnline",
        label: "Friend online sound",
        about: "Plays when a friend comes online (who counts is set in Friends coming online).",
      },
    ],
  },
  {
    label: "Calls",
    rows: [
      { event: "ringtone", label: "Ringtone", about: "Plays when someone calls you." },
      {
        event: "outgoing",
        label: "Outgoing call sound",
        about: "Plays while you wait for someone to answer.",
      },
      {
        event: "callConnected",
        label: "Call connected",
        about: "Plays when you join a call, or someone answers yours.",
      },
      {
        event: "callEnded",
        label: "Call ended",
        about: "Plays when you leave a call, or it ends.",
      },
      {
        event: "memberJoined",
        label: "Someone joins",
        about: "Plays when someone joins a group call you’re in.",
      },
      {
        event: "memberLeft",
        label: "Someone leaves",
        about: "Plays when someone leaves a group call you’re in.",
      },
    ],
  },
  {
    label: "Logging in and out",
    rows: [
      {
        event: "login",
        label: "Login sound",
        about: "Plays when Nimbro opens signed in, or after you log in.",
      },
      {
        event: "logout",
        label: "Log out sound",
        about: "Plays when you log out, or quit the Nimbro app.",
      },
    ],
  },
];
