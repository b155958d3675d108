import { useCalls } from "../../calls/basics/store";
import { giveRoom } from "../../foundation/giveRoom";
import { useLoaded } from "../../foundation/useLoaded";
import { openFromCall } from "../state/calls";
import { useOpenChatId } from "../useOpenChatId";
import { keepClear } from "./Scroller";
import styles from "./Sidebar.module.css";

const loadCallStrip = () => import("../../calls/beside/CallStrip");

/** Keeps the call in reach while I read another chat. */
export function OtherChatCall() {
  const openChatId = useOpenChatId();
  const isThere = useCalls(({ current, elsewhere }) => current !== null || elsewhere !== null);
  const { CallStrip } = useLoaded(loadCallStrip, isThere);
  return (
    <div ref={keepClear} className={styles.call}>
      <div ref={giveRoom}>
        {CallStrip && <CallStrip openChatId={openChatId} onOpenChat={openFromCall} />}
      </div>
    </div>
  );
}
