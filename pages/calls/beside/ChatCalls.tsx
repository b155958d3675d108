// What calls add to an open chat.
import type { User } from "../../../bridge/records/User";
import { useConversation } from "../../chat/basics/conversations";
import { IconButton } from "../../foundation/controls/IconButton";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import { useLoaded } from "../../foundation/useLoaded";
import { start } from "../basics/callState";
import { useCalls } from "../basics/store";

const loadPanel = () => import("../panel/CallPanel");

/** In the chat's header. */
export function CallButtons({ chatId }: { chatId: string }) {
  const chat = useConversation(chatId);
  const busy = useCalls(({ current }) => current !== null);
  if (!chat) return null;
  const disabled = busy || !chat.canMessage;
  return (
    <>
      <IconButton label="Start voice call" disabled={disabled} onClick={() => start(chat, false)}>
        <PhoneIcon />
      </IconButton>
      <IconButton label="Start video call" disabled={disabled} onClick={() => start(chat, true)}>
        <VideoIcon />
      </IconButton>
    </>
  );
}

/** Under the header: the call that I am in, or the one of the group that I could join. */
export function ChatCall({ chatId, me }: { chatId: string; me: User }) {
  const isMine = useCalls(({ current }) => current?.conversationId === chatId);
  const { CallPanel } = useLoaded(loadPanel, isMine);
  return isMine && CallPanel ? <CallPanel me={me} /> : null;
}
