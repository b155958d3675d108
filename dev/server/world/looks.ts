import type { Audience } from "../../../bridge/records/Audience";
import type { PreviewChoice } from "../../../bridge/records/Profile";
import type { Person } from "./people";
import { notFound } from "./refusal";

/** A person as somebody looks at them. One's own profile may be looked at as others would. */
export interface Look {
  person: Person;
  viewer: Person;
  as: PreviewChoice | "owner";
}

export function lookAt(viewer: Person, person: Person, preview?: PreviewChoice): Look {
  if (person.blocked.has(viewer) || person.deleteAfter) throw notFound("That profile isn't there.");
  const relation = viewer.friends.has(person) ? "friend" : "everyone";
  return { person, viewer, as: viewer === person ? (preview ?? "owner") : relation };
}

export const isFor = ({ as }: Look, audience: Audience) =>
  as === "owner" || audience === "everyone" || (audience === "friends" && as === "friend");
