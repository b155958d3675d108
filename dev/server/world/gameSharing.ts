// Games of which the app in front of the person knows nothing by itself.
import type { ActivitySharingChange } from "../../../bridge/records/MyStatus";
import { gameKey } from "../../../pages/people/basics/gameNames";
import type { Person } from "./people";
import { setDevice } from "./presence";
import { socketsOf } from "./sessions";
import type { World } from "./world";

function obey(world: World, person: Person, { share, hide }: ActivitySharingChange): void {
  const device = world.devices.get(person)?.get(person);
  if (!device) return;
  const { activity, withheld } = device;
  if (activity && (share === false || (hide && gameKey(hide) === gameKey(activity.name)))) {
    setDevice(world, person, { playing: null });
    if (!hide) device.withheld = activity.name;
  } else if (share && withheld) {
    setDevice(world, person, { playing: withheld });
  }
}

/** Apps change what they share by themselves. A device without a window does as it is told at once. */
export function changeSharing(world: World, person: Person, change: ActivitySharingChange): void {
  for (const socket of socketsOf(world, person)) {
    const { features } = socket.handshake.auth;
    if (features.includes("activityRemote")) socket.emit("activity:remote", change);
  }
  obey(world, person, change);
}
