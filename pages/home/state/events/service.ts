import { retryOffline } from "../../../chat/basics/outbox";
import { addNotice, useNotices } from "../notices";
import { reload } from "../reloads";
import type { Handlers } from "./handlers";

export const serviceHandlers: Handlers = {
  connection({ connected }) {
    if (!connected) return;
    retryOffline();
    reload("chats", "friends", "notices", "friendsLive", "status", "quietHours");
  },
  "account:changed": () => reload("restricted", "quietHours"),
  "notice:new": ({ notice }) => addNotice(notice),
  announcement: ({ announcement }) => useNotices.setState({ announcement }),
};
