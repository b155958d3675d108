import { askFor, rearranged, tell } from "../operation";
import type { NotificationRequest } from "../records/NotificationRequest";

/**
 * Desktop notifications and the unread badge. A press comes back as "notification:click", one on a
 * button that needs a page as "notification:action".
 */
export const notifications = {
  /** A request that breaks one of its limits is dropped without a word. */
  show: tell<[request: NotificationRequest]>(),
  clear: tell<[key: string]>(),
  /** Windows shows no number of its own: it needs the picture, as a PNG data address. */
  badge: tell<[count: number, picture: string | null]>(),
  /** False when the system has no notifications. */
  test: rearranged(askFor<[welcome?: boolean], boolean>(false), (welcome) => [welcome === true]),
  openSettings: tell<[]>(),
};
