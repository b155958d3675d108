import { IconButton } from "../../../foundation/controls/IconButton";
import { BellOffIcon } from "../../../foundation/icons/people";
import { PinsButton, usePinCount, usePinsOpener } from "../../pins/PinsButton";
import { useChat, useChatState } from "../chat";
import { kindWord } from "../words";
import styles from "./header.module.css";
import { GroupHeading, PersonHeading } from "./headings";
import { MoreButton } from "./MoreButton";
import { SearchButton } from "./SearchButton";
import { useMutedLabel } from "./useMutedLabel";

/** Of a direct chat or a group. */
export function ChatHeader() {
  const partner = useChatState(({ conversation }) => conversation.partner);
  const callButtons = useChatState((state) => state.callButtons);
  const pinCount = usePinCount();
  const pins = usePinsOpener();
  return (
    <header className={`drag-area ${styles.header}`}>
      {partner ? <PersonHeading partner={partner} /> : <GroupHeading />}
      <div className={styles.actions}>
        {callButtons}
        <SearchButton label="Search this chat" />
        {pinCount > 0 && <PinsButton count={pinCount} opener={pins} />}
        <UnmuteButton />
        <MoreButton pins={pins} />
      </div>
    </header>
  );
}

function UnmuteButton() {
  const { store } = useChat();
  const canMute = useChatState(({ onMute }) => onMute !== undefined);
  const kind = useChatState(({ conversation }) => kindWord(conversation));
  const until = useMutedLabel();
  if (!until || !canMute) return null;
  return (
    <IconButton
      label={`Unmute this ${kind}`}
      title={`${until} · Unmute`}
      onClick={() => store.getState().onMute?.(null)}
    >
      <BellOffIcon size={20} />
    </IconButton>
  );
}
