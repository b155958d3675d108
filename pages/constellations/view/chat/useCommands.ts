import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { answerOf } from "../../../foundation/answers/session";
import { pageCopy, useCopyOf } from "../../administration/basics/pageCopy";
import { useHere } from "../../basics/here";
import { integrations } from "../../integrations/basics/integrations";

const botCommands = pageCopy("bot commands", integrations.commands, "constellation:updated");

async function run(id: string, nebulaId: string, input: string): Promise<string | null> {
  const call = integrations.runCommand(id, nebulaId, input);
  await answerOf(call);
  // Also once the session has ended: its writer gets the words back.
  const answer = await call;
  if (!answer.ok) return answer.message;
  return answer.data.delivered ? null : "The bot didn't answer. It may be offline.";
}

/** What the bots of the constellation do for a line that begins with a slash. */
export function useCommands(
  nebulaId: string,
  hasBots: boolean,
): Pick<NebulaChatAdapter, "commands" | "runCommand"> {
  const { constellationId } = useHere();
  const known = useCopyOf(botCommands, hasBots ? constellationId : null);
  return {
    commands: known?.commands,
    runCommand: (input) => run(constellationId, nebulaId, input),
  };
}
