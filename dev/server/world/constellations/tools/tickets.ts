// Whoever needs help gets a nebula of their own with the staff.
import { cleanNebulaName } from "../../../../../pages/constellations/basics/nebulas/nebulaNames";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { addNebula } from "../nebulas";
import { putUp, sayIn, settingsOf } from "./kept";

/** One at a time for each member. Gives what the presser is told. */
function openTicket(world: World, constellation: Constellation, person: Person): string {
  // Settings are read again at each press, so closing tickets also stops a button that was put up
  // earlier.
  const settings = settingsOf(world, constellation, "tickets");
  if (!settings) return "Tickets are closed right now.";
  const { nebulas, categories } = constellation;
  // The guest list doubles as the record of open tickets: being a guest in any nebula of this
  // constellation counts as having one.
  const open = nebulas.find(({ guests }) => guests?.includes(person));
  if (open) return `You have one already: #${open.name}`;
  const { staffRoleId, categoryId } = settings;
  // A username that cleans to null still gives a ticket, named plainly "ticket". A category that
  // is no longer among the constellation's becomes null, so the nebula never points at a missing
  // one. Without a staff role the role list stays empty.
  const ticket = addNebula(world, constellation, {
    name: cleanNebulaName(`ticket-${person.username}`, "text") ?? "ticket",
    categoryId: categories.some((each) => each.id === categoryId) ? categoryId : null,
    visibility: "roles",
    roleIds: staffRoleId ? [staffRoleId] : [],
    guests: [person],
  });
  const body = `Hi ${person.displayName}, this is between you and the staff. What can they do for you?`;
  sayIn(world, constellation, ticket, { body });
  return `Your ticket is open: #${ticket.name}`;
}

/**
 * The person who puts the button up and the one who presses it are different parameters; the
 * ticket goes to the presser.
 */
export const postTicketButton = (world: World, me: Person, constellation: Constellation) =>
  putUp(
    world,
    me,
    constellation,
    "tickets",
    ({ label }) => [{ id: "open", label, style: "primary" }],
    (presser) => openTicket(world, constellation, presser),
  );
