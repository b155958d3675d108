import type { User } from "../../../../bridge/records/User";
import { atItem } from "../../../foundation/dock/atItem";
import { Over } from "../../../foundation/dock/Over";
import { Pill, Pills } from "../../../foundation/dock/Pills";
import { useLayer } from "../../../foundation/layers/useLayer";
import { useDetail } from "../../basics/details";
import { StarIcon } from "../../basics/icons";
import { isPinned, usePins } from "../../basics/lists/lists";
import {
  closeMiniChat,
  closePanel,
  expandedIn,
  expandMiniChat,
  minimizeMiniChat,
  type OpenedNebula,
  useMiniChats,
} from "../../basics/lists/miniChats";
import type { CxPlace } from "../../basics/ways/phase";
import { NebulaMini } from "../miniChat/NebulaMini";
import { Mark } from "./Mark";
import styles from "./MiniChats.module.css";

interface Props {
  me: User;
  onEnter: (place: CxPlace) => void;
}

/** The small chats that wait aside. */
export function NebulaPills() {
  const open = useMiniChats((dock) => dock.open);
  const shown = useMiniChats(expandedIn);
  const waiting = open.filter((chat) => chat !== shown);
  if (waiting.length === 0) return null;
  return (
    <Pills>
      {waiting.map((chat) => (
        <NebulaPill key={chat.nebulaId} {...chat} />
      ))}
    </Pills>
  );
}

/** The one that is shown stands over its item, or beside the list. */
export function MiniChat(props: Props) {
  const shown = useMiniChats(expandedIn);
  return shown && <Shown key={shown.nebulaId} opened={shown} {...props} />;
}

function NebulaPill({ constellationId, nebulaId }: OpenedNebula) {
  const nebula = useDetail(constellationId, ({ nebulas }) =>
    nebulas.find(({ id }) => id === nebulaId),
  );
  return (
    <Pill
      label={`#${nebula?.name ?? "nebula"}, minimized`}
      picture={<StarIcon size={16} />}
      name={`#${nebula?.name ?? "…"}`}
      mark={nebula && nebula.unreadCount > 0 && <Mark look="unread">{nebula.unreadCount}</Mark>}
      onClick={() => expandMiniChat(nebulaId)}
    />
  );
}

/** Of the keyboard's way out: what it has come out of closes first. */
const fold = () => (useMiniChats.getState().panel ? closePanel() : minimizeMiniChat());

function Shown({ me, opened, onEnter }: Props & { opened: OpenedNebula }) {
  const { constellationId, nebulaId } = opened;
  const isBeside = useMiniChats(({ panel }) => panel !== null);
  const isAtPin = usePins((pins) => isPinned(pins, nebulaId));
  const box = useLayer({ onClose: fold, beside: true, apart: true });
  return (
    <Over
      ref={box}
      width={380}
      isBeside={isBeside}
      className={styles.shown}
      style={atItem(isAtPin ? nebulaId : constellationId)}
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
    </Over>
  );
}
