// The first minute in a constellation, and the roles that its members give themselves.
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid } from "../refusal";
import type { World } from "../world";
import { type Constellation, membershipOf } from "./constellation";
import { takeRoles } from "./members";

/** Who has come by themselves and not been welcomed yet. */
const newcomers = perWorld(() => new WeakMap<Constellation, Set<Person>>());

/**
 * When nobody waits, this gives a new set that isn't stored, so reading or deleting through it
 * leaves no trace. awaitWelcome has to put the set back for an addition to last.
 */
const newIn = (world: World, constellation: Constellation) =>
  newcomers(world).get(constellation) ?? new Set();

export const awaitWelcome = (world: World, constellation: Constellation, person: Person) =>
  void newcomers(world).set(constellation, newIn(world, constellation).add(person));

/** With the names of the nebulas that each role opens which members may take. */
export function welcomeFor(world: World, constellation: Constellation, me: Person) {
  const { roles, nebulas, categories } = constellation;
  // Works out what each self-assigned role would open, so that members can see it before they
  // pick.
  const opens = roles
    .filter(({ selfAssign }) => selfAssign)
    .map(({ id }) => {
      // A role may open a nebula through its category too. Nebulas outside any category have null
      // there, which is never among these ids, so they match by their own roles alone.
      const gates = new Set<string | null>(
        categories.filter(({ roleIds }) => roleIds.includes(id)).map((category) => category.id),
      );
      // Nebulas with guests, such as tickets, are left out, so their names don't show up here.
      const names = nebulas
        .filter(({ guests }) => !guests)
        .filter(({ roleIds, categoryId }) => roleIds.includes(id) || gates.has(categoryId))
        .map(({ name }) => name);
      return [id, names] as const;
    });
  // While the member still waits for the welcome, welcomedAt is null; afterwards it is the time
  // they joined. Roles that open nothing have no entry in unlocks.
  return {
    welcomedAt: newIn(world, constellation).has(me)
      ? null
      : membershipOf(constellation, me).joinedAt,
    unlocks: Object.fromEntries(opens.filter(([, names]) => names.length > 0)),
  };
}

/** What others have given them stays. */
export function pickRoles(
  world: World,
  me: Person,
  constellation: Constellation,
  roleIds: string[],
): void {
  // The picks replace earlier picks and aren't added to them. If "a" and "b" can be picked and
  // somebody holds "a" and "staff", then picking "b" leaves "staff" and "b". One role that can't
  // be picked refuses the whole list before anything changes.
  const mine = constellation.roles.filter(({ selfAssign }) => selfAssign).map(({ id }) => id);
  if (!roleIds.every((id) => mine.includes(id))) throw invalid("You can't pick that role.");
  const given = membershipOf(constellation, me).roleIds.filter((id) => !mine.includes(id));
  takeRoles(world, constellation, me, [...given, ...roleIds]);
}

export function endWelcome(
  world: World,
  me: Person,
  constellation: Constellation,
  { agreed, roleIds }: { agreed: boolean; roleIds: string[] },
): void {
  // A constellation without rules doesn't ask for agreement. The member is taken off the newcomers
  // last, so if the agreement is missing or a role is refused, the welcome is still open to them.
  if (constellation.rules.length > 0 && !agreed) throw invalid("Agree to the house rules first.");
  pickRoles(world, me, constellation, roleIds);
  newIn(world, constellation).delete(me);
}
