import { perSession } from "../../../../foundation/answers/session";
import { nimbro } from "../../../../foundation/bridge";
import { useCalls } from "../../store";

/** The last word on its way: the next must not overtake it. */
const memory = perSession(() => ({ telling: Promise.resolve<unknown>(null) }));

/** A voice nebula shows who shares a screen. It hears of the end too, whatever that comes of. */
export function reportSharing(share: AbortSignal): void {
  const { chat, call } = useCalls.getState().current ?? {};
  if (!chat?.nebula || !call) return;
  const path = `/constellations/${chat.nebula.constellationId}/voice/sharing`;
  const spoken = memory();
  const tell = (sharing: boolean) => {
    const send = () => nimbro.constellations.request("POST", path, { callId: call.id, sharing });
    spoken.telling = spoken.telling.then(send, send);
  };
  tell(true);
  share.addEventListener("abort", () => tell(false));
}
