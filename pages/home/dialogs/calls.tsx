// The call that rings, and what goes on, over everything else.
import { createPortal } from "react-dom";
import { answer, decline } from "../../calls/basics/actions";
import { useMyBroadcast } from "../../calls/basics/myBroadcast";
import { useFloatHolder } from "../../calls/basics/signs";
import { useCalls } from "../../calls/basics/store";
import { useOnStage } from "../../constellations/basics/stage/onStage";
import { useFullScreenElement } from "../../foundation/useFullScreen";
import { useLoaded } from "../../foundation/useLoaded";
import { usePlace } from "../state/place";
import { useSettled } from "../useSettled";

const loadIncomingCall = () => import("../../calls/incoming/IncomingCall");
const loadFloat = () => import("./Float");

export function IncomingRing() {
  const incoming = useCalls((calls) => calls.incoming);
  const busy = useCalls(({ current }) => current !== null);
  // It has to be there as soon as somebody rings.
  const { IncomingCall } = useLoaded(loadIncomingCall, useSettled() || incoming !== null);
  if (!incoming || !IncomingCall) return null;
  return (
    <IncomingCall
      key={incoming.call.id}
      info={incoming}
      busy={busy}
      onAnswer={answer}
      onDecline={decline}
    />
  );
}

/** Keeps in reach what others hear and see of me. */
export function OngoingFloat({ full = false }: { full?: boolean }) {
  const inCall = useCalls(({ current }) => current !== null);
  const isOnStage = useOnStage((on) => on !== null);
  const isLive = useMyBroadcast(({ status }) => status === "live");
  const isWanted = inCall || isOnStage || isLive;
  const { Float } = useLoaded(loadFloat, isWanted);
  const holder = useFloatHolder();
  if (!isWanted || !Float) return null;
  const float = <Float full={full} />;
  return holder ? createPortal(float, holder) : float;
}

/**
 * A table has it inside, where the small chats beside the game lie over it. What fills the screen has it among
 * its own controls; a video that does so by itself can have none.
 */
export function FloatOverPage() {
  const atTable = usePlace((place) => place.atTable);
  const full = useFullScreenElement();
  if (atTable) return null;
  if (!full || full.matches("video")) return <OngoingFloat />;
  return createPortal(<OngoingFloat full />, full);
}
