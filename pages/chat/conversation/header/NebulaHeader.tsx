import { StarIcon } from "../../../constellations/basics/icons";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SearchIcon } from "../../../foundation/icons/editing";
import { FriendsIcon } from "../../../foundation/icons/people";
import { shortcutLabel } from "../../../foundation/platform";
import { NebulaPinsChip, PinsButton, usePinCount, usePinsOpener } from "../../pins/PinsButton";
import { PinsPanel } from "../../pins/PinsPanel";
import type { NebulaChatAdapter } from "../ChatViewProps";
import { useChatState } from "../chat";
import styles from "./header.module.css";
import { SearchButton } from "./SearchButton";

export function NebulaHeader({ nebula }: { nebula: NebulaChatAdapter }) {
  const { icon, name, topic, headerExtra, membersOpen, onSearchAll, onToggleMembers } = nebula;
  const onGroupSettings = useChatState((state) => state.onGroupSettings);
  const pinCount = usePinCount();
  const pins = usePinsOpener();
  return (
    <header className={`drag-area ${styles.header}`}>
      <span className={styles.mark}>
        {onGroupSettings ? (
          <IconButton label="Constellation settings" onClick={() => onGroupSettings()}>
            {icon ?? <StarIcon />}
          </IconButton>
        ) : (
          (icon ?? <StarIcon />)
        )}
      </span>
      <h1 className={styles.title}>
        <EmojiText text={name} />
      </h1>
      {topic && (
        <p className={styles.topic} title={topic}>
          <span>
            <EmojiText text={topic} />
          </span>
        </p>
      )}
      {pinCount > 0 && <NebulaPinsChip count={pinCount} opener={pins} />}
      <div className={styles.actions}>
        {onSearchAll ? (
          <IconButton
            label="Search the whole constellation"
            title={`Search every nebula (${shortcutLabel("F")} searches this one)`}
            onClick={() => onSearchAll()}
          >
            <SearchIcon size={20} />
          </IconButton>
        ) : (
          <SearchButton label="Search this nebula" />
        )}
        {pinCount === 0 && <PinsButton count={0} opener={pins} />}
        {headerExtra}
        {onToggleMembers && (
          <IconButton
            label={membersOpen ? "Hide member list" : "Show member list"}
            title="Members"
            aria-pressed={membersOpen === true}
            onClick={() => onToggleMembers()}
          >
            <FriendsIcon size={20} />
          </IconButton>
        )}
      </div>
      {pins.isOpen && pins.button && (
        <PinsPanel
          at={pins.button}
          nebulaName={pinCount > 0 ? name : undefined}
          onClose={() => pins.setOpen(false)}
        />
      )}
    </header>
  );
}
