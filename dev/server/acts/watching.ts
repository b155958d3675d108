// Watching together, for people without a window who are in the call.
import { addVideo, refuseVideo } from "../world/watch/videos";
import {
  controlWatch,
  letControl,
  reactToWatch,
  startWatch,
  stopWatch,
} from "../world/watch/watching";

export const WATCH_ACTS = {
  addVideo,
  refuseVideo,
  startWatch,
  controlWatch,
  letControl,
  reactToWatch,
  stopWatch,
};
