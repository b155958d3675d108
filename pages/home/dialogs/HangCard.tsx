import { HangToast } from "../../people/social/HangToast";
import { useHangPing } from "../state/hangPing";
import { leaveForCall, leaveForChat } from "../state/leaveForChat";

const close = () => useHangPing.setState({ hangPing: null });

/** A friend who has just said that they are free to hang. */
export function HangCard() {
  const { hangPing } = useHangPing();
  if (!hangPing) return null;
  return (
    <HangToast
      person={hangPing}
      onClose={close}
      onMessage={() => {
        close();
        leaveForChat(hangPing.id);
      }}
      onCall={() => {
        close();
        leaveForCall(hangPing.id, false);
      }}
    />
  );
}
