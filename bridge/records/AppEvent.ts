/*
 * Joins the event types of the separate areas into one union, which code can narrow by `type`.
 */
import type { CallEvent } from "./events/calls";
import type { ChatEvent } from "./events/chats";
import type { ConstellationEvent } from "./events/constellations";
import type { DesktopEvent } from "./events/desktop";
import type { NoticeEvent } from "./events/notices";
import type { PeopleEvent } from "./events/people";
import type { StageEvent } from "./events/stages";
import type { StatusEvent } from "./events/status";
import type { CampfireEvent } from "./events/tabletop";
import type { ThreadEvent } from "./events/threads";
import type { WatchEvent } from "./events/watch";

/** What the host pushes to the pages, in order, through `nimbro.onEvent`. */
export type AppEvent =
  | StatusEvent
  | DesktopEvent
  | PeopleEvent
  | ChatEvent
  | NoticeEvent
  | CallEvent
  | WatchEvent
  | ConstellationEvent
  | StageEvent
  | ThreadEvent
  | CampfireEvent;

/**
 * `AppEventOf<"ptt">` keeps only the members whose `type` is "ptt". A member that declares several
 * words as its `type` does not match a single one of them and drops out.
 */
export type AppEventOf<Type extends AppEvent["type"]> = Extract<AppEvent, { type: Type }>;
