import { useSign } from "../../calls/basics/signs";
import { useCalls } from "../../calls/basics/store";
import { useOnStage } from "../../constellations/basics/stage/onStage";
import { giveRoom } from "../../foundation/giveRoom";
import { useLoaded } from "../../foundation/useLoaded";
import { openFromCall } from "../state/calls";
import { enterPlace } from "../state/constellations";
import { useOpenChatId } from "../useOpenChatId";
import { keepClear } from "./Scroller";
import styles from "./Sidebar.module.css";

const loadCallStrip = () => import("../../calls/beside/CallStrip");
const loadStageBar = () => import("../../constellations/view/stage/StageBar");

/** Keeps the call in reach while I read another chat, and the stage that I am on. */
export function OtherChatCall() {
  const openChatId = useOpenChatId();
  const isThere = useCalls(({ current, elsewhere }) => current !== null || elsewhere !== null);
  const isOnStage = useOnStage((on) => on !== null);
  const { CallStrip } = useLoaded(loadCallStrip, isThere);
  const { StageBar } = useLoaded(loadStageBar, isOnStage);
  useSign("stage");
  return (
    <div ref={keepClear} className={styles.call}>
      <div ref={giveRoom}>
        {CallStrip && <CallStrip openChatId={openChatId} onOpenChat={openFromCall} />}
        {StageBar && <StageBar onOpen={enterPlace} />}
      </div>
    </div>
  );
}
