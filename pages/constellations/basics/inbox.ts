// How much waits for me in all my constellations.
import type { InboxCounts } from "../../../bridge/records/constellations/Inbox";
import { reuse } from "../../foundation/answers/reuse";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { sessionStore } from "../../foundation/answers/session";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { community } from "./client";

/** All 0 before the first answer. */
export const useInboxCounts = sessionStore(
  (): InboxCounts => ({ all: 0, mentions: 0, replies: 0, events: 0, requests: 0 }),
);

const counts = serverCopy(useInboxCounts, {
  ask: () => community.inbox("all"),
  take: (old, page) => reuse(old, page.counts),
});

/** An account that its family manages has none. */
export async function loadInboxCounts(): Promise<void> {
  if (!useMyAccount.getState().restricted) await counts.load();
}

/** As an answer that has just come tells them. */
export const hearInboxCounts = (newest: InboxCounts) => counts.hear((old) => reuse(old, newest));
