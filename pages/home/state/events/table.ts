// Hands each event to the features that act on it.
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { nimbro } from "../../../foundation/bridge";
import { FEATURES } from "../../features/all";
import { reloadAll } from "../loads";
import type { Handlers } from "./handlers";
import { pressHandlers } from "./presses";

const lineHandlers: Handlers = {
  connection({ connected }) {
    if (connected) reloadAll();
  },
};

type Listener = (event: AppEvent) => void;

const LISTENERS = new Map<string, Listener[]>();
for (const handlers of [
  ...FEATURES.map(({ events = {} }) => events),
  pressHandlers,
  lineHandlers,
]) {
  for (const [type, handler] of Object.entries(handlers)) {
    LISTENERS.set(type, [...(LISTENERS.get(type) ?? []), handler as Listener]);
  }
}

export const startEvents = () =>
  nimbro.onEvent((event) => {
    for (const listener of LISTENERS.get(event.type) ?? []) listener(event);
  });
