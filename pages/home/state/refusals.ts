import { useConversations } from "../../chat/basics/conversations";
import { isDialogOpen } from "../../foundation/layers/stack";
import { showToast } from "../../foundation/toast";
import { showNotice } from "./friendsPage";
import { usePlace } from "./place";

/** Why something that I did has failed: on the Friends page, and as the toast while that is out of sight. */
export function showRefusal(message: string): void {
  showNotice(message);
  const { openChatId, openNebula, page, broadcast, covered } = usePlace.getState();
  const inChat = openChatId !== null && useConversations.getState().byId.has(openChatId);
  const isElsewhere = inChat || openNebula || broadcast || covered || page !== "friends";
  if (isElsewhere || isDialogOpen()) showToast(message);
}
