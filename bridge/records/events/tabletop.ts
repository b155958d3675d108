import type { CampfireEventData, CampfireEventName } from "../tabletop/Campfire";

/** Everything that happens at the tabletop has this one type; `name` is the server's word. */
export interface CampfireEvent {
  type: "campfire";
  name: CampfireEventName;
  data: CampfireEventData;
}
