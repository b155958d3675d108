// What a page embeds with <webview>, as the host hears of it.
import { newEvent } from "./offer";
import { session } from "./session";
import { WebContents } from "./WebContents";

/** What the page asks for. */
export interface ViewRequest {
  src: string;
  partition: string;
}

export interface AdmittedView {
  src: string;
  preferences: Electron.WebPreferences;
}

/** Beyond the ids of all windows. */
let lastViewId = 1000;

/** Null when the host refuses the view. */
export function admitView(embedder: WebContents, asked: ViewRequest): AdmittedView | null {
  const event = newEvent();
  const preferences: Electron.WebPreferences = {};
  const request = { ...asked };
  embedder.emit("will-attach-webview", event, preferences, request);
  return event.defaultPrevented ? null : { src: request.src, preferences };
}

export function attachView(embedder: WebContents, { preferences }: AdmittedView): WebContents {
  const { partition } = preferences;
  const view = new WebContents(
    ++lastViewId,
    partition ? session.fromPartition(partition) : undefined,
  );
  embedder.emit("did-attach-webview", newEvent(), view);
  return view;
}
