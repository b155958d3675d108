/*
 * Lists a constellation's bot commands, runs one, and presses buttons on messages. Running needs a
 * nebula as well, found by its id before the command starts.
 */
import { id, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { pressButton } from "../../world/constellations/bots/buttons";
import { commandsFor, runCommand } from "../../world/constellations/bots/commands";
import { nebulaFor } from "../../world/constellations/nebulas";
import { constellationIn, onConstellation } from "./constellation";

const INPUT_MAX = 4000;

/** What members can have bots do. */
export const bots: Route[] = [
  api("GET /constellations/:id/commands", (call) => ({
    commands: commandsFor(...onConstellation(call)),
  })),
  form(
    "POST /constellations/:id/commands/run",
    { nebulaId: id, input: text(INPUT_MAX) },
    (call) => {
      const { nebulaId, input } = call.body;
      // Looked up within this constellation and for this person, so runCommand gets the nebula
      // itself. If the lookup throws, the command never runs.
      const nebula = nebulaFor(constellationIn(call), call.me, nebulaId);
      return runCommand(...onConstellation(call), nebula, input);
    },
  ),
  api("POST /constellations/:id/messages/:messageId/buttons/:buttonId", (call) =>
    pressButton(...onConstellation(call), call.params),
  ),
];
