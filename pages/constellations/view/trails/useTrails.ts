import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";

/** What the chat of a nebula can do with trails. */
export function useTrails(
  _nebula: Nebula,
  _cantPost: string | null,
): Pick<NebulaChatAdapter, "onStartThread" | "onOpenThread"> {
  return {};
}
