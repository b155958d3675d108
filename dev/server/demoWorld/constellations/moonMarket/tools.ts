/*
 * Switches on the market's welcome, tickets and giveaways, and has one member open a ticket. Names
 * are looked up strictly: where other helpers of the market pass over something missing, this one
 * stops with an error.
 */
import { MINUTE_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

function named<Thing extends { name: string }>(things: Thing[], name: string): Thing {
  const found = things.find((thing) => thing.name === name);
  if (!found) throw new Error(`The market has no "${name}".`);
  return found;
}

/** What the market does by itself. */
export function marketTools({ server, me }: Telling, market: Constellation): void {
  const square = named(market.nebulas, "market-square");
  const buttons = named(market.nebulas, "buttons");
  // The members are the keys of a map. The username must fit the ticket's name further down, so
  // both change together.
  const spoonCollector = [...market.members.keys()].find(({ username }) => username === "milo");

  server.ago(3 * MINUTE_MS, () => {
    server.setUpTool(me, market, "welcome", {
      nebulaId: square.id,
      message: "Good evening, {name}. Lanterns are on the left, the fog is everywhere.",
    });
    server.setUpTool(me, market, "tickets", {
      nebulaId: square.id,
      staffRoleId: named(market.roles, "Stall warden").id,
      categoryId: named(market.categories, "Behind the stalls").id,
      label: "Ask a warden",
      text: "Has something that you swapped begun to hum? Don't hum back.",
    });
    // Only possible once tickets are set up. The message is kept, as its id is needed for the
    // press.
    const help = server.postTicketButton(me, market);
    server.turnTool(me, market, "giveaways", true);
    server.startGiveaway(me, market, {
      nebulaId: buttons.id,
      prize: "The forty-first brown button",
      winners: 1,
      hours: 72,
      roleId: null,
    });
    // Comes after the giveaway, so that without milo only the ticket is left out.
    if (!spoonCollector) return;
    server.pressButton(spoonCollector, market, { messageId: help.id, buttonId: "open" });
    // This nebula exists only after the press, so the two cannot change places.
    const ticket = named(market.nebulas, "ticket-milo");
    server.say(spoonCollector, ticket.chat, "It is a ladle now. I did not ask it to be a ladle.");
  });
}
