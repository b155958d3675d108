import type { User } from "../../../../bridge/records/User";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useDetail } from "../../basics/details";
import { StarIcon } from "../../basics/icons";
import { isPinned, usePins } from "../../basics/lists";
import {
  closeMiniChat,
  closePanel,
  expandedIn,
  expandMiniChat,
  minimizeMiniChat,
  type OpenedNebula,
  useMiniChats,
} from "../../basics/miniChats";
import type { CxPlace } from "../../basics/phase";
import { NebulaMini } from "../miniChat/NebulaMini";
import { atItem } from "./atItem";
import { Mark } from "./Mark";
import styles from "./MiniChats.module.css";
import panelStyles from "./Panel.module.css";

interface Props {
  me: User;
  onEnter: (place: CxPlace) => void;
}

/** The small chats that wait aside. */
export function Pills() {
  const open = useMiniChats((dock) => dock.open);
  const shown = useMiniChats(expandedIn);
  const waiting = open.filter((chat) => chat !== shown);
  if (waiting.length === 0) return null;
  return (
    <ul aria-label="Minimized chats" className={styles.pills} onMouseDown={keepFocus}>
      {waiting.map((chat) => (
        <Pill key={chat.nebulaId} {...chat} />
      ))}
    </ul>
  );
}

/** The one that is shown stands over its item, or beside the list. */
export function MiniChat(props: Props) {
  const shown = useMiniChats(expandedIn);
  return shown && <Shown key={shown.nebulaId} opened={shown} {...props} />;
}

function Pill({ constellationId, nebulaId }: OpenedNebula) {
  const nebula = useDetail(constellationId, ({ nebulas }) =>
    nebulas.find(({ id }) => id === nebulaId),
  );
  return (
    <li>
      <button
        type="button"
        className={`sky ${styles.pill}`}
        aria-label={`#${nebula?.name ?? "nebula"}, minimized`}
        onClick={() => expandMiniChat(nebulaId)}
      >
        <StarIcon size={16} />
        <span>
          <EmojiText text={`#${nebula?.name ?? "…"}`} />
        </span>
        {nebula && nebula.unreadCount > 0 && <Mark look="unread">{nebula.unreadCount}</Mark>}
      </button>
    </li>
  );
}

/** Of the keyboard's way out: what it has come out of closes first. */
const fold = () => (useMiniChats.getState().panel ? closePanel() : minimizeMiniChat());

function Shown({ me, opened, onEnter }: Props & { opened: OpenedNebula }) {
  const { constellationId, nebulaId } = opened;
  const isBeside = useMiniChats(({ panel }) => panel !== null);
  const isAtPin = usePins((pins) => isPinned(pins, nebulaId));
  const at = atItem(isAtPin ? nebulaId : constellationId);
  const box = useLayer({
    beside: true,
    onClose: () => box.current?.contains(document.activeElement) && fold(),
  });
  return (
    <>
      {!isBeside && <span className={panelStyles.tail} style={at} />}
      <div
        ref={box}
        tabIndex={-1}
        className={`menu ${panelStyles.panel} ${styles.shown}`}
        data-beside={isBeside}
        style={at}
      >
        <NebulaMini
          me={me}
          opened={opened}
          onOpenFull={() => {
            closeMiniChat(nebulaId);
            onEnter({ constellationId, nebulaId });
          }}
          onMinimize={minimizeMiniChat}
          onClose={() => closeMiniChat(nebulaId)}
        />
      </div>
    </>
  );
}
