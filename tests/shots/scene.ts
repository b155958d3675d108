import type { Page } from "playwright-core";
import type { Server } from "../../dev/server/server";
import type { Person } from "../../dev/server/world/people";
import type { RemoteSystem } from "../../dev/shell/control";
import type { Stage } from "../app/support/stage";

export interface Props {
  /** On the sign-in screen, when the scene begins. */
  page: Page;
  server: Server;
  system: RemoteSystem;
  /** The one who sits at the computer. */
  me: Person;
  /** For a second window, with somebody else in it. */
  start: Stage["start"];
}

/**
 * What each file in `scenes/` exports as `scenes`, by the name of the picture. A scene ends when its
 * screen is there; animations that still run are then brought to their end, paused ones stay.
 * A scene that gives back a page of its own gets a picture of that, however tall it is.
 */
export type Scenes = Record<string, (props: Props) => Promise<void> | Promise<Page>>;
