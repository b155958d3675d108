// The room of my own broadcast: my screen, and nobody else's.
import { Room, RoomEvent } from "livekit-client";
import type { MediaJoin } from "../../../../../bridge/records/Call";
import type { ScreenChoice } from "../../records";
import { ENDS } from "../ends";
import { endOf, lifeWithin } from "./lifeWithin";
import { captureScreen, sendScreen } from "./shareScreen";

const RESOLUTION = { width: 1920, height: 1080, frameRate: 30 };

/**
 * Settles when the screen no longer shows, for whatever reason: true when the server has ended it, such as
 * for one from another device. Fails where it never did.
 */
export async function broadcastScreen(
  { url, token }: MediaJoin,
  screen: ScreenChoice,
  stopped: AbortSignal,
  onLive: () => void,
): Promise<boolean> {
  stopped.throwIfAborted();
  const room = new Room({ adaptiveStream: false, dynacast: true });
  const share = lifeWithin(stopped);
  const over = endOf(share);
  void over.then(() => room.disconnect());
  let isLost = false;
  let isEnded = false;
  room.on(RoomEvent.Disconnected, (reason) => {
    isEnded = ENDS.has(reason);
    isLost ||= !share.signal.aborted && !isEnded;
    share.abort();
  });
  try {
    await room.connect(url, token, { autoSubscribe: false });
    const captured = await captureScreen(share, screen, RESOLUTION);
    await sendScreen(room.localParticipant, share, captured);
    if (isLost) throw new Error("The room has closed");
    if (!share.signal.aborted) onLive();
    await over;
    return isEnded;
  } finally {
    share.abort();
  }
}
