import { startSocialSync } from "../../people/basics/social";
import { hangHandlers } from "../state/events/hang";
import { announceBroadcasts, useWatching } from "../state/intake/broadcasts";
import type { Feature } from "./feature";

/** Who is free to hang, and who is live in the app. */
export const social: Feature = {
  start: () => startSocialSync(announceBroadcasts),
  events: hangHandlers,
  takePress({ kind, id, button }) {
    if (kind !== "golive") return false;
    if (!button || button === "watch") useWatching.setState({ watchingId: id });
    return true;
  },
};
