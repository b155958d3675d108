// What members can have bots do by a line that begins with a slash.
import type { BotCommand } from "../../../../../bridge/records/constellations/Integrations";
import { checkCanMessage } from "../../chats/chat";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { notFound } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, type KeptNebula, tellChanged } from "../constellation";
import { botsIn } from "./bots";
import { isListening } from "./buttons";

interface Offered extends Pick<BotCommand, "name" | "description"> {
  /** What the bot does then, with what stands behind the name. */
  onRun?: (me: Person, nebula: KeptNebula, text: string) => void;
}

/**
 * Held by bot, not by constellation or name. A second offer replaces the first list as a whole.
 */
const offered = perWorld(() => new WeakMap<Person, readonly Offered[]>());

/** These are then all that the bot has. */
export function offerCommands(
  world: World,
  constellation: Constellation,
  bot: Person,
  commands: readonly Offered[],
): void {
  offered(world).set(bot, commands);
  tellChanged(world, constellation);
}

/**
 * Starts from the present members, so a bot that is taken out takes its commands along. Each
 * command carries its bot, which `runCommand` needs to see who is listening.
 */
const commandsIn = (world: World, constellation: Constellation) =>
  botsIn(constellation).flatMap((bot) =>
    (offered(world).get(bot) ?? []).map((command) => ({ ...command, bot })),
  );

/**
 * Picks the fields by name, which keeps `onRun` on the server.
 */
export const commandsFor = (world: World, me: Person, constellation: Constellation): BotCommand[] =>
  commandsIn(world, constellation).map(({ name, description, bot }) => ({
    name,
    description,
    bot: userOf(bot, me),
  }));

export function runCommand(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  input: string,
): { delivered: boolean } {
  checkCanMessage(nebula.chat, me);
  // "/Roll 2 d6" gives "Roll" and "2 d6". The `s` flag lets the text run over several lines. Input
  // that does not fit the pattern leaves both empty.
  const [, typed = "", text = ""] = /^\/(\S+)\s*(.*)$/s.exec(input) ?? [];
  // Only the typed name is lowercased, so a command has to be offered in lower case to be found.
  // Where two bots offer the same name, the one that comes first among the members gets it.
  const command = commandsIn(world, constellation).find(({ name }) => name === typed.toLowerCase());
  if (!command) throw notFound("No bot here knows that command.");
  if (!isListening(world, constellation, command.bot)) return { delivered: false };
  command.onRun?.(me, nebula, text);
  return { delivered: true };
}
