import { useHasSign } from "../../calls/basics/signs";
import { CallFloat } from "../../calls/beside/CallFloat";
import { FloatBox } from "../../calls/beside/FloatBox";
import { LiveBar } from "../../constellations/view/sidebar/LiveBar";
import { StageBar } from "../../constellations/view/stage/StageBar";
import { openFromCall } from "../state/calls";
import { enterPlace } from "../state/constellations";
import { usePlace } from "../state/place";
import { useOpenChatId } from "../useOpenChatId";

interface Props {
  /** It stands in what fills the screen, which hides all signs but its own. */
  full: boolean;
}

/** What goes on wherever I look, and the screen has no sign of. */
export function Float({ full }: Props) {
  const covered = usePlace((place) => place.covered);
  const openChatId = useOpenChatId();
  const hasCall = useHasSign("call");
  const hasStage = useHasSign("stage") && !full;
  const hasBroadcast = useHasSign("broadcast") && !full;
  return (
    <FloatBox>
      {!hasCall && (
        <CallFloat
          openChatId={covered ? null : openChatId}
          covered={covered || full}
          onOpenChat={openFromCall}
        />
      )}
      {!hasStage && <StageBar onOpen={enterPlace} />}
      {!hasBroadcast && <LiveBar />}
    </FloatBox>
  );
}
