import { useCalls } from "../basics/store";
import { CallTimer } from "../tiles/CallTimer";

/** How far the current call has got. */
export function CallStatus() {
  const phase = useCalls(({ current }) => current?.phase);
  const answeredAt = useCalls(({ current }) => current?.call?.answeredAt);
  if (phase === "connected" && answeredAt) return <CallTimer since={answeredAt} />;
  if (phase === "reconnecting") return "Reconnecting…";
  return phase === "connecting" ? "Connecting…" : "Ringing…";
}
