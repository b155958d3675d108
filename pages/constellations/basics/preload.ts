// Fetches what a constellation opens with, before it is pressed.

import { prefetchedMessages, rememberPage } from "../../chat/basics/prefetch";
import { answerOf, perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { detailOf, forgetProblem, loadConstellation } from "./details";
import { openNebula } from "./nebulas";
import { useConstellationsPhase } from "./phase";

const FRESH_MS = 60_000;

const askedAt = perSession(() => new Map<string, number>());

/** Whether it is time to ask for it, which is then taken as done. */
function isDue(id: string): boolean {
  const now = performance.now();
  if (now - (askedAt().get(id) ?? Number.NEGATIVE_INFINITY) <= FRESH_MS) return false;
  askedAt().set(id, now);
  return true;
}

/** Browsers know when data is dear, or its way slow. */
function mayPreload(): boolean {
  const { connection }: { connection?: { saveData?: boolean; effectiveType?: string } } =
    Object(navigator);
  return !connection?.saveData && !connection?.effectiveType?.endsWith("2g");
}

async function preloadMessages(conversationId: string): Promise<void> {
  if (prefetchedMessages(conversationId) || !isDue(conversationId)) return;
  const answer = await answerOf(nimbro.conversations.messages(conversationId, null, null));
  if (answer?.ok) rememberPage(conversationId, answer.data);
}

/** Says nothing when it fails: whoever goes there asks again. */
export async function lookInto(id: string): Promise<void> {
  await loadConstellation(id);
  const { phase, place } = useConstellationsPhase.getState();
  if (phase === "home" || place?.constellationId !== id) forgetProblem(id);
}

export async function preloadConstellation(id: string, nebulaId: string | null = null) {
  if (!mayPreload()) return;
  if (isDue(id)) await lookInto(id);
  const detail = detailOf(id);
  const nebula = detail && openNebula(detail, nebulaId);
  if (nebula?.kind === "text") await preloadMessages(nebula.conversationId);
}
