// The events that the main screen acts on. Other screens listen for theirs themselves.
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { nimbro } from "../../../foundation/bridge";
import { takeShortcut } from "../intake/jumpList";
import { chatHandlers } from "./chats";
import type { Handlers } from "./handlers";
import { nebulaHandlers } from "./nebulas";
import { peopleHandlers } from "./people";
import { pressHandlers } from "./presses";
import { serviceHandlers } from "./service";

const HANDLERS: Handlers = {
  ...chatHandlers,
  ...peopleHandlers,
  ...nebulaHandlers,
  ...serviceHandlers,
  ...pressHandlers,
  shortcut: takeShortcut,
};

const TABLE = new Map(Object.entries(HANDLERS)) as Map<string, (event: AppEvent) => void>;

export const startEvents = () => nimbro.onEvent((event) => TABLE.get(event.type)?.(event));
