/**
 * Holds the release notes as plain data, which unseen.ts narrows down for one reader. It takes the
 * entries above the version last seen, keeps at most three, and then drops the items meant for
 * other kinds of app. The order matters: the first entry's version is what gets stored as seen,
 * and a reader with nothing stored gets that entry alone. With an older entry in first place, its
 * version would be stored, and the newer one below it would count as unseen again after each
 * reading.
 */
export type AppKind = "desktop" | "web" | "phone";

/**
 * One release. Whoever last saw 0.12.2 has six entries above it and gets the first three on
 * desktop: 1.0.0, 0.17.0 and 0.16.0. The other three do not follow later, because marking 1.0.0 as
 * seen puts them all below the stored version. For the same reason, an item added to an entry
 * under an unchanged version does not reach those who have already seen that version.
 */
export interface WhatsNewEntry {
  /**
   * Compared part by part as numbers and not as text: 0.12.10 is above 0.12.9, and 0.12 equals
   * 0.12.0. Only the digits that begin a part count, so 0.12.2-beta is the same as 0.12.2, and a
   * part that begins with none is 0. The date cannot give the order instead, because several
   * entries share 2026-12-27.
   */
  version: string;
  /** The day of the release, as "2026-11-28". */
  date: string;
  /**
   * Reaches each kind of app unchanged, even where some of the items below are left out.
   */
  headline: string;
  /**
   * Filtered by kind of app after the cut to three entries. An entry left with no items
   * disappears, and no older one moves up: on the web, somebody who last saw 0.12.2 gets just
   * 1.0.0 and 0.17.0, since every item of 0.16.0 is for desktop. An empty `on` list differs from a
   * missing one, as it matches no kind of app.
   */
  items: {
    title: string;
    text: string;
    /** The kinds of app that have it; all, when left out. */
    on?: AppKind[];
  }[];
}

/** The newest first. Each release that changes something for people begins with its own entry. */
export const WHATS_NEW: WhatsNewEntry[] = [
  {
    version: "1.0.0",
    date: "2026-12-29",
    headline: "A place for all of you",
    items: [
      {
        title: "Constellations",
        text: "Fly up to a night of your own: rooms to write and to talk in, for everyone who belongs there.",
      },
      {
        title: "Found one",
        text: "Give it a name, a look and rules, invite people, and plan your evenings.",
      },
      {
        title: "Light a campfire",
        text: "Beside a group’s call, play a tabletop game with a map, dice, fights and music. The table shows you how.",
      },
    ],
  },
  {
    version: "0.17.0",
    date: "2026-12-28",
    headline: "Just how you like it",
    items: [
      {
        title: "Settings are here",
        text: "Colors, text size, sounds, quiet hours, who sees what: it’s all under the gear.",
      },
      {
        title: "Your profile is yours",
        text: "Give it a picture, a few words and a board with what you love.",
      },
      {
        title: "Talk with a key",
        text: "Pick a key or a mouse button for push to talk. Your microphone is on only while you hold it.",
      },
    ],
  },
  {
    version: "0.16.0",
    date: "2026-12-27",
    headline: "Beside your game",
    items: [
      {
        title: "Friends, over the game",
        text: "On Windows, see who’s talking and read the newest messages. Shift+` opens it, so you can answer.",
        on: ["desktop"],
      },
      {
        title: "What are you playing?",
        text: "Nimbro sees it on Windows and tells your friends. Press the game below your name to hide or rename it.",
        on: ["desktop"],
      },
      {
        title: "Answer right there",
        text: "On Windows, reply from a notification, mark a chat as read, or pick up a call.",
        on: ["desktop"],
      },
    ],
  },
  {
    version: "0.15.0",
    date: "2026-12-27",
    headline: "The same second, together",
    items: [
      {
        title: "Watch together",
        text: "Put a video on in a call, and everyone sees the same second of it. Anyone can pause.",
      },
      {
        title: "Share your screen",
        text: "Show the whole screen or just one window, with its sound where your computer can.",
      },
      {
        title: "Go live",
        text: "Your friends drop in and watch your screen, no call needed.",
      },
      {
        title: "Friends on Twitch and Kick",
        text: "Hear when one of them starts to stream, and watch along in your call.",
      },
    ],
  },
  {
    version: "0.14.0",
    date: "2026-12-27",
    headline: "Say it out loud",
    items: [
      {
        title: "Voice and video calls",
        text: "Press the phone or the camera above any chat, and hear and see each other.",
      },
      {
        title: "Bring the whole group",
        text: "Ring everyone or just a few, add friends as you talk, or join a call that’s already going.",
      },
      {
        title: "Keep chatting meanwhile",
        text: "The call comes along as a little picture. Drag it wherever you like.",
      },
      {
        title: "Everyone just loud enough",
        text: "Turn one friend up and another down. Only you hear the difference.",
      },
    ],
  },
  {
    version: "0.13.0",
    date: "2026-12-27",
    headline: "More than words",
    items: [
      {
        title: "GIFs and stickers",
        text: "The GIF button has both. Turn any photo into a sticker of your own.",
      },
      {
        title: "Play in the chat",
        text: "Tic-tac-toe, word guess and trivia are behind the plus. Polls are there too, in groups.",
      },
      {
        title: "Send fireflies",
        text: "Hold ❤️ or 🔥 on a message, and the whole chat sees them fly.",
      },
      {
        title: "Photos, up close",
        text: "Press a photo to zoom in, look through all of the chat’s, or save it.",
      },
      {
        title: "Find what was said",
        text: "Search one chat or all of them for a word, and go straight to the message.",
      },
      {
        title: "Your own groups",
        text: "Make one from the new Groups tab: give it a name and a photo, and bring your friends.",
      },
    ],
  },
  {
    version: "0.12.2",
    date: "2026-11-28",
    headline: "Closer to your friends",
    items: [
      {
        title: "Everyone has a card",
        text: "Press a friend’s photo to see what they’re up to, their board and the friends you share.",
      },
      {
        title: "Free to hang",
        text: "Got an hour to spare? Let your friends know, all of them or just a few.",
      },
      {
        title: "A status that clears itself",
        text: "Press your own photo, say what you’re up to, and pick how long it stays.",
      },
      {
        title: "Glows and birthdays",
        text: "When you and a friend write every day, a little glow grows beside their name. Birthdays bring confetti.",
      },
      {
        title: "Your Year in Glow",
        text: "Who you wrote with most, your longest glow, your favorite emoji. It’s in the settings menu.",
      },
    ],
  },
  {
    version: "0.12.0",
    date: "2026-11-28",
    headline: "A new look, and a voice",
    items: [
      {
        title: "A warmer place",
        text: "New colors, a garden, and a firefly to keep you company.",
      },
      {
        title: "Voice messages",
        text: "Press the microphone to record, or hold it and let go to send.",
      },
      {
        title: "Send it later",
        text: "Write it while you think of it, and pick when it goes out.",
      },
      {
        title: "Pin and forward",
        text: "Pin the messages you come back to, and pass on the ones others should see.",
      },
    ],
  },
  {
    version: "0.11.4",
    date: "2026-11-24",
    headline: "Still there when you’re not",
    items: [
      {
        title: "Offline is fine",
        text: "What you write without a connection goes out by itself once you’re back.",
      },
      {
        title: "Close the window, stay in touch",
        text: "Nimbro keeps running, so you still hear from your friends.",
        on: ["desktop"],
      },
    ],
  },
];
