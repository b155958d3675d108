// Whose profile card is open, and which of my own pages from the gear's menu.
import type { User } from "../../../bridge/records/User";
import { isMe, sessionStore } from "../../foundation/answers/session";

interface Profiles {
  viewing: User | null;
  mine: "profile" | "games" | "year" | null;
}

export const useProfiles = sessionStore<Profiles>(() => ({ viewing: null, mine: null }));

export const closeProfile = () => useProfiles.setState({ viewing: null });

/** For a card that may hear late that it has to go, when another has taken its place. */
export function closeProfileOf({ id }: User): void {
  if (useProfiles.getState().viewing?.id === id) closeProfile();
}

export const openMine = (mine: Profiles["mine"]) => useProfiles.setState({ mine });
export const closeMine = () => openMine(null);

/** Everybody's face leads here. */
export const viewPerson = (person: User) =>
  isMe(person.id) ? openMine("profile") : useProfiles.setState({ viewing: person });
