// What happens on the sites whose streams and videos constellations announce.
import { announceStream } from "../world/constellations/liveAlerts/announcing";
import { followChannel, setMembersStreams } from "../world/constellations/liveAlerts/rules";
import { changeLiveAlerts } from "../world/streams";

export const LIVE_ALERT_ACTS = {
  announceStream,
  followChannel,
  setMembersStreams,
  changeLiveAlerts,
};
