// The emoji and stickers of the constellation that is open.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { emojiApi, type ListedEmoji } from "../../../foundation/emoji/custom/api";
import { showToast } from "../../../foundation/toast";
import { pageCopy } from "../basics/pageCopy";

/** Who may change them goes by their roles. */
export const listings = pageCopy("emoji", emojiApi.list, "emoji:changed", "constellation:updated");

/** Changes one of them, which shows once the server has taken it. One that goes becomes none. */
export async function changeListed(
  constellationId: string,
  id: string,
  send: () => Promise<ApiResult<unknown>>,
  become: (old: ListedEmoji) => ListedEmoji[],
): Promise<void> {
  const { change, load } = listings.of(constellationId);
  const step = (list: ListedEmoji[]) =>
    list.flatMap((each) => (each.id === id ? become(each) : each));
  await change(id, {
    send,
    take: (old) => old && { ...old, emoji: step(old.emoji), stickers: step(old.stickers) },
    tell: showToast,
  });
  // A refusal tells that it has changed meanwhile.
  void load();
}
