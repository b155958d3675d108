import { cleanConversations } from "../../../chat/basics/cleanMessage";
import { useConversations } from "../../../chat/basics/conversations";
import { askForList } from "../headStart";
import { answerOf, perSession } from "../session";
import { liveChanges, setChats } from "./changes";
import { withLoaded } from "./list";

const requests = perSession(() => ({ latest: 0, applied: 0 }));

/** Grows when a list is asked for, and when one is taken in. */
export const loadSteps = () => requests().latest + requests().applied;

async function attempt(mayRepeat: boolean): Promise<void> {
  const number = ++requests().latest;
  const changesBefore = liveChanges();
  const result = await answerOf(askForList("chats"));
  if (!result || number !== requests().latest) return;

  if (result.ok) {
    // The answer may lack what happened while it was on its way.
    if (mayRepeat && liveChanges() !== changesBefore) return attempt(false);
    requests().applied++;
    setChats((list) => withLoaded(list, cleanConversations(result.data)));
  }
  if (!useConversations.getState().chatsLoaded) useConversations.setState({ chatsLoaded: true });
}

/** Only the newest request's answer counts. A failure keeps the list, without a word. */
export const refreshConversations = () => attempt(true);
