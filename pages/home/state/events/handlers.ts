import type { AppEvent, AppEventOf } from "../../../../bridge/records/AppEvent";

/** What one feature does on events. More than one may act on the same. */
export type Handlers = { [Type in AppEvent["type"]]?: (event: AppEventOf<Type>) => void };
