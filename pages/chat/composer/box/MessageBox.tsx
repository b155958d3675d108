import { useStore } from "zustand";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { UploadTray } from "../files/UploadTray";
import { CommandList, MentionList } from "../suggestions/Suggestions";
import { FormatBar } from "../text/FormatBar";
import { UnsentRecordings } from "../voice/UnsentRecordings";
import { LanternBar, ReplyBar } from "./bars";
import { Controls } from "./Controls";
import styles from "./MessageBox.module.css";

/** Each piece reads its own state: a key press draws only those for which something has changed. */
export function MessageBox() {
  const isReplying = useChatState(({ replyingTo }) => replyingTo !== null);
  const isLantern = useStore(useComposer().lantern);

  return (
    <div className={styles.box} data-replying={isReplying} data-lantern={isLantern}>
      <FormatBar />
      {isLantern && <LanternBar />}
      <Tray />
      <UnsentRecordings />
      <ReplyBar />
      <CommandList />
      <MentionList />
      <AlsoInNebula />
      <Controls />
    </div>
  );
}

function Tray() {
  const { chat, uploads } = useComposer();
  const chips = useStore(uploads.store);
  if (chips.length === 0) return null;
  return (
    <UploadTray
      conversationId={chat.conversationId}
      uploads={chips}
      onRemove={uploads.removeUpload}
    />
  );
}

function AlsoInNebula() {
  const { alsoInNebula } = useComposer();
  const checked = useStore(alsoInNebula);
  const name = useChatState(({ threadMode }) => threadMode?.alsoInName);
  if (!name) return null;
  return (
    <div className={styles.also}>
      <Checkbox checked={checked} onChange={(next) => alsoInNebula.setState(next)}>
        <EmojiText text={`Also send to #${name}`} />
      </Checkbox>
    </div>
  );
}
