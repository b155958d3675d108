import type { AppEvent, AppEventOf } from "../../../../bridge/records/AppEvent";

/** One subject's part of the event table. Each event belongs to one subject. */
export type Handlers = { [Type in AppEvent["type"]]?: (event: AppEventOf<Type>) => void };
