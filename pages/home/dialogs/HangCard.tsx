import { HangToast } from "../../people/social/HangToast";
import { callFriend, openChatWith } from "../state/chats/actions";
import { useHangPing } from "../state/hangPing";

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
        openChatWith(hangPing.id);
      }}
      onCall={() => {
        close();
        callFriend(hangPing.id);
      }}
    />
  );
}
