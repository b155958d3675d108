// Who comes into a constellation, leaves it or changes roles there, in whatever way.
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Constellation, onChange, peopleIn } from "../constellation";

export const MEMBER_EVENTS = ["member.joined", "member.left", "member.roles"] as const;
export type MemberEvent = (typeof MEMBER_EVENTS)[number];

/** As long as there is the constellation. Bots don't count. */
export function followMembers(
  world: World,
  constellation: Constellation,
  listener: (event: MemberEvent, person: Person) => void,
): void {
  const rolesOf = (person: Person) => constellation.members.get(person)?.roleIds.toSorted().join();
  const readRoles = () => new Map(peopleIn(constellation).map((each) => [each, rolesOf(each)]));
  let known = readRoles();
  onChange(world, constellation, () => {
    // One that ends leaves its members, not they it.
    if (!world.constellations.has(constellation.id)) return;
    const before = known;
    known = readRoles();
    for (const [person, roles] of known) {
      if (!before.has(person)) listener("member.joined", person);
      else if (before.get(person) !== roles) listener("member.roles", person);
    }
    for (const person of before.keys()) if (!known.has(person)) listener("member.left", person);
  });
}
