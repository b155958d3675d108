// What a feature can add to the main screen. Each has a file of its own beside this one, and a line
// in `all.ts`.
import type { ComponentType, ReactNode } from "react";
import type { ToastButtonId } from "../../../bridge/records/NotificationRequest";
import type { User } from "../../../bridge/records/User";
import type { Session } from "../../foundation/answers/session";
import type { ShortcutLine } from "../shortcuts/ShortcutLine";
import type { Handlers } from "../state/events/handlers";
import type { Places } from "../switcher/results";

/** Contents by their names, in the order in which they are shown. A name without any shows nothing. */
export const ORDERS = {
  /** What lies beside the frame, and stays when that is covered: the later over the earlier. */
  layers: [
    "constellations",
    "chatDock",
    "tabletop",
    "joinConstellation",
    "friendLink",
    "homeDock",
    "myGames",
    "addFriend",
    "groupPeople",
    "groupSettings",
    "leaveGroup",
    "switcher",
    "shortcutSheet",
    "settings",
    "myProfile",
    "profile",
    "confirmFriend",
    "report",
    "teamNotice",
    "goLive",
    "myBroadcast",
    "yearInGlow",
    "news",
    "callFloat",
    "incomingCall",
  ],
  /** What is told in passing, from above: the sooner it goes, the higher it stands. */
  news: [
    "toast",
    "gameNotice",
    "liveAlerts",
    "hangCard",
    "constellationInvite",
    "eventToasts",
    "litTable",
    "newDiscordChannels",
  ],
  /** Below who is signed in and the tabs. */
  sidebar: ["socialActions", "callStrip", "socialStrip", "chats"],
  tabs: ["friends", "groups", "constellations"],
  /** At the top of the content column, above all else in it. */
  bars: ["notices", "reconnecting"],
  /** What the content column shows beside its page or chat. */
  content: ["messageSearch"],
  /** What it shows while no chat is open. */
  pages: ["friends", "groups"],
  /** The entries under the gear. */
  menu: ["viewProfile", "editProfile", "myGames", "settings", "yearInGlow"],
  /** The groups of the quick switcher. */
  places: ["chats", "friends", "constellations", "settings"],
} as const;

/** The shortcut sheet, by its headings. */
export const SHORTCUTS = {
  Anywhere: ["switcher", "shortcutSheet", "close"],
  "In a chat": ["send", "newLine", "editLast", "cancelReply", "mention", "searchChat", "newest"],
  Constellations: ["otherNebula"],
  "Photo viewer": ["otherPhoto", "zoom", "closePhoto"],
  "Watch Together (full screen)": ["play", "back", "forward"],
} as const;

export interface PieceProps {
  me: User;
}

export interface MenuEntry {
  label: string;
  icon: ReactNode;
  /** Called when the menu opens: the time it takes to choose is enough to load what comes. */
  prepare?: () => void;
  onClick: () => void;
}

/** On a desktop notification, or on one of its buttons. The window is in front already. */
export interface Press {
  /** Of what the notification was about, as "chat". Empty, like the id, when it names nothing. */
  kind: string;
  id: string;
  conversationId: string | null;
  /** Null for the notification itself. */
  button: ToastButtonId | null;
}

/** What stands under the names of each order. */
export interface Contents {
  layers: ComponentType<PieceProps>;
  news: ComponentType<PieceProps>;
  sidebar: ComponentType<PieceProps>;
  tabs: ComponentType;
  bars: ComponentType<PieceProps>;
  content: ComponentType<PieceProps>;
  pages: ComponentType<PieceProps>;
  menu: MenuEntry;
  places: Places;
}

export type Additions = {
  [Kind in keyof Contents]?: { [Name in (typeof ORDERS)[Kind][number]]?: Contents[Kind] };
};

type ShortcutName = (typeof SHORTCUTS)[keyof typeof SHORTCUTS][number];

/** It reads as a table of contents: what it names is written elsewhere. */
export interface Feature extends Additions {
  /** Each runs for as long as the main screen shows, and gives back its end. */
  starts?: ((session: Session) => () => void)[];
  /** Loaded at the start, and when the line is back. */
  loads?: (() => Promise<unknown>)[];
  /** Also every minute, and when the window comes to the front. */
  frequentLoads?: (() => Promise<unknown>)[];
  events?: Handlers;
  /** Says whether the press was this feature's. */
  takePress?: (press: Press) => boolean;
  shortcuts?: { [Name in ShortcutName]?: ShortcutLine };
}

/** Puts what has been given under some of the names into their order. */
export function inOrder<Name extends string, Content>(
  names: readonly Name[],
  given: readonly ({ [Each in Name]?: Content } | undefined)[],
): [name: Name, content: Content][] {
  return names.flatMap((name) =>
    given.flatMap((contents): [Name, Content][] => {
      const content = contents?.[name];
      return content === undefined ? [] : [[name, content]];
    }),
  );
}
