// What has been set about the tools of a constellation, and what they share.
import type {
  SetTool,
  ToolId,
  ToolSettings,
} from "../../../../../bridge/records/constellations/BuiltInTools";
import type { Message } from "../../../../../bridge/records/Message";
import type { BotButton } from "../../../../../bridge/records/MessageCards";
import { post } from "../../chats/sending";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { conflict, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { toolBotIn } from "../bots/bots";
import { type OnPress, postWithButtons } from "../bots/buttons";
import type { Constellation, KeptNebula } from "../constellation";
import { checkCan } from "../rights";

interface Kept {
  /**
   * Separate from the settings, because a tool can be set up and off. Giveaways have no settings
   * at all, so for them this is the only state here.
   */
  on: Set<ToolId>;
  /** One that is off keeps them. */
  settings: Partial<ToolSettings> & { giveaways?: never };
}

const memory = perWorld(() => new WeakMap<Constellation, Kept>());

/**
 * Makes the record when first asked and stores it, so callers hold the live one: turnTool and
 * setUpTool change it in place. Storing it again on later calls changes nothing.
 */
export function toolsIn(world: World, constellation: Constellation): Kept {
  const kept = memory(world).get(constellation) ?? { on: new Set(), settings: {} };
  memory(world).set(constellation, kept);
  return kept;
}

/** While it is on. */
export function settingsOf<Tool extends SetTool>(
  world: World,
  constellation: Constellation,
  tool: Tool,
): Partial<ToolSettings>[Tool] {
  const { on, settings } = toolsIn(world, constellation);
  // Undefined both for a tool that is off and for one never set up, so callers need just one
  // check.
  return on.has(tool) ? settings[tool] : undefined;
}

/** Unless it has gone since. */
export const placeOf = ({ nebulas }: Constellation, { nebulaId }: ToolSettings[SetTool]) =>
  nebulas.find(({ id }) => id === nebulaId);

export const sayIn = (
  world: World,
  constellation: Constellation,
  { chat }: KeptNebula,
  content: Partial<Message>,
) => post(world, toolBotIn(world, constellation), chat, content);

/** Puts up what members can press, with the words over it. */
export function putUp<Tool extends "tickets" | "buttonRoles">(
  world: World,
  me: Person,
  constellation: Constellation,
  tool: Tool,
  buttonsFor: (settings: ToolSettings[Tool]) => BotButton[],
  onPress: OnPress,
): Message {
  checkCan(constellation, me, "manageConstellation");
  const settings = settingsOf(world, constellation, tool);
  if (!settings) throw conflict("Switch it on first.");
  // The settings keep only the id of the nebula, which may have been deleted since they were
  // saved.
  const nebula = orNotFound(placeOf(constellation, settings), "That nebula isn't there anymore.");
  // The buttons are worked out once, here, and stay as posted when the settings change. That is
  // why a press has to check again what still holds, as turnRole does.
  const content = { body: settings.text, buttons: buttonsFor(settings) };
  return postWithButtons(world, toolBotIn(world, constellation), nebula, content, onPress);
}
