// Friends, and what they are up to just now.
import type { Friend } from "../../bridge/records/Friend";
import { useFriends } from "../people/basics/friends";
import { useSocial } from "../people/basics/social";

/**
 * A negative number gives a time in the past: `inMinutes(-5)` is five minutes ago.
 */
export const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

/**
 * "Kai Tanaka" gets the id `kai`. The broadcasts, hangs and birthdays below point at friends by
 * such ids.
 */
function person(displayName: string): Friend {
  const id = displayName.toLowerCase().replace(/ .*/, "");
  return {
    ...{ id, username: id, displayName, avatarVersion: null },
    ...{ since: inMinutes(-1), presence: null, onlineAlert: false },
  };
}

const FRIENDS = ["Theo Lindqvist", "June Abara", "Kai Tanaka", "Priya Raman"].map(person);
const STRANGERS = ["Noor Haddad", "Sol Ferreira"].map(person);

export function fillSocial(): void {
  // The map is made from the same friend objects as the list, so the two agree. The strangers
  // stand only among the incoming requests.
  useFriends.setState({
    lists: { friends: FRIENDS, incoming: STRANGERS, outgoing: [], blocked: [] },
    friendsById: new Map(FRIENDS.map((friend) => [friend.id, friend])),
  });
  // Both broadcasts share these fields; they differ in who sends and in whether there is a title.
  const broadcast = { viewers: 3, startedAt: inMinutes(-5), notified: true };
  useSocial.setState({
    broadcasts: [
      { userId: "theo", title: "Potting a fern, badly", ...broadcast },
      { userId: "june", title: null, ...broadcast },
    ],
    hanging: [{ userId: "kai", until: inMinutes(42) }],
    myHang: { until: inMinutes(42) },
    birthdays: ["priya"],
  });
}
