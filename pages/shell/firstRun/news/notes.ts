/**
 * Holds the release notes as plain data, in the words that people read. Each entry has a headline
 * and a list of short items, and an item may name the kinds of app it belongs to; in the data only
 * the one about the tray does so, with "desktop". Nothing here picks or filters, so whoever reads
 * the list has to compare versions and kinds itself, and a new release goes ahead of the others.
 */
export type AppKind = "desktop" | "web" | "phone";

/**
 * One release. The day alone can't identify it: 0.12.2 and 0.12.0 share theirs, and only `version`
 * tells the two apart.
 */
export interface WhatsNewEntry {
  /**
   * Text with dots between its numbers, so comparing it as a plain string misleads: "0.9.0" would
   * come after "0.12.0".
   */
  version: string;
  /** The day of the release, as "2026-11-28". */
  date: string;
  headline: string;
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
    version: "0.12.2",
    date: "2026-11-28",
    headline: "Closer to your friends",
    items: [
      {
        title: "Everyone has a card",
        text: "Press a friend’s photo to see what they’re up to, the board they made and the friends you share.",
      },
      {
        title: "Free to hang",
        text: "Got an hour? Tell the friends you’d like to hear from, and they get one gentle ping.",
      },
      {
        title: "A status that knows when to go",
        text: "Press your own photo, say what you’re doing, and choose when it clears.",
      },
      {
        title: "Your games, your call",
        text: "In My games, star your favorites, hide what’s nobody’s business, and decide who sees the rest.",
      },
      {
        title: "Glows and birthdays",
        text: "Write to each other day after day and a glow grows beside the name. Birthdays bring confetti.",
      },
      {
        title: "Your Year in Glow",
        text: "The people, the chats and the emoji of your year. You’ll find it in the settings menu.",
      },
    ],
  },
  {
    version: "0.12.0",
    date: "2026-11-28",
    headline: "A garden to come home to",
    items: [
      {
        title: "Warm by day, starlit by night",
        text: "Nimbro has a new look, and follows your computer from light to dark.",
      },
      {
        title: "Say it out loud",
        text: "Press the microphone beside your message, or hold it and let go to send.",
      },
      {
        title: "Send it later",
        text: "Write while you think of it, and pick the moment it arrives.",
      },
      {
        title: "Keep it, or pass it on",
        text: "Pin the messages you come back to, and forward the ones that others should see.",
      },
    ],
  },
  {
    version: "0.11.4",
    date: "2026-11-24",
    headline: "Nothing gets lost",
    items: [
      {
        title: "Messages wait for the line",
        text: "What you send while you’re offline goes out by itself once you’re back.",
      },
      {
        title: "Always within reach",
        text: "Close the window and Nimbro stays in the tray, so you still hear from your friends.",
        on: ["desktop"],
      },
    ],
  },
];
