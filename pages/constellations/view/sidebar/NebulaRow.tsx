/*
 * Draws a nebula's row in the sidebar, in two layers. NebulaRow is the frame: it finds the record,
 * moves with a drag and catches a row that fails to draw. Row is the content: a button that opens
 * the nebula, with its lock, mute sign and badge, and below it the stage, voice or trails that
 * belong to it. Both are memoized, and lift stays in the frame, so dragging moves the row without
 * drawing its content again.
 */
import { memo } from "react";
import type { StoreApi } from "zustand";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useCalls } from "../../../calls/basics/store";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { BellOffIcon, GripIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { tabStopRef } from "../../../foundation/rowKeys";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useStageIn, useVoiceIn } from "../../basics/details";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { LockIcon, NEBULA_ICONS } from "../../basics/icons";
import { isQuiet } from "../../basics/lists/notify";
import { gateLabel } from "../../basics/nebulas/gates";
import { rowKey } from "../../basics/nebulas/order";
import { constellationSlots } from "../../basics/slots";
import { goTo } from "../../basics/ways/phase";
import { EventTag } from "../events/EventTag";
import { joinNebula } from "../joinNebula";
import { muteTitle } from "../notify/mute";
import { StageLine } from "../stage/StageLine";
import { TrailChips } from "../trails/TrailChips";
import { useVoicePeople } from "../voice/people";
import { VoiceFaces } from "../voice/VoiceFaces";
import { liftStyle } from "./liftStyle";
import styles from "./NebulaRow.module.css";
import { badgeOf } from "./news";
import { RowBadge } from "./RowBadge";

export interface MenuPress {
  nebulaId: string;
  at: Point;
}

interface Props {
  id: string;
  isOpen: boolean;
  /** Then it shows where to hold it. */
  mayArrange: boolean;
  tabStop: StoreApi<string>;
  /**
   * Gets the id back in the press, so one function can serve all rows. It should stay the same
   * function between draws, as a new one each time would undo the memo.
   */
  onMenu: (press: MenuPress) => void;
}

interface LiftProps extends Props {
  /** How far it is held from its place, if it is. */
  lift: number | undefined;
}

/** One nebula, with the people in its voice. It is drawn again only for what changes in it. */
export const NebulaRow = memo(function NebulaRow({ lift, ...props }: LiftProps) {
  const { id, tabStop } = props;
  // May find nothing, in which case the list item stays but is empty.
  const nebula = useNebula(id);
  const key = rowKey({ kind: "neb", id });
  // Has the same tab stop key as the button in Row, as it stands in for it when the row can't be
  // drawn.
  const unreadable = (
    <p ref={tabStopRef(tabStop, key)} className={styles.unreadable}>
      This nebula can’t be shown.
    </p>
  );
  return (
    <li data-row={key} style={liftStyle(lift)}>
      <RowBoundary where="nebula-list" record={nebula} fallback={unreadable}>
        {nebula && <Row nebula={nebula} {...props} />}
      </RowBoundary>
    </li>
  );
});

/** Apart, since its frame is drawn again wherever it is held. */
const Row = memo(function Row(props: Props & { nebula: Nebula }) {
  const { nebula, isOpen, mayArrange, tabStop, onMenu } = props;
  const { id, kind, name, visibility, roleIds, notify } = nebula;
  const { constellationId } = useHere();
  const me = useConstellation((detail) => detail.me);
  // Names the roles only where visibility is "roles"; otherwise there is no lock.
  const gate = useConstellation((detail) =>
    visibility === "roles" ? gateLabel(detail, roleIds) : null,
  );
  // Muted in either of two ways: quiet at this moment, which can change as time passes and so
  // needs the clock, or set to "none".
  const isMuted = useMinuteClock(({ now }) => isQuiet(nebula, now)) || notify === "none";
  const voice = useVoiceIn(constellationId, id);
  // Called even when voice is undefined, since hooks can't be skipped; the number of people also
  // feeds the badge.
  const people = useVoicePeople(voice);
  const isLive = useStageIn(constellationId, id) !== undefined;
  const badge = badgeOf(nebula, { me }, { isOpen, isLive, voiceCount: people.length });
  // Other badges don't make the row stand out as new. On the button, false is turned into
  // undefined because React would write data-new="false", which a style for [data-new] would still
  // match.
  const isNew = badge?.what === "mentions" || badge?.what === "unread";
  const Icon = NEBULA_ICONS[kind];
  const { DiscordVoice } = constellationSlots;

  /** The first of the two presses has opened it. */
  function onDoubleClick(): void {
    // Read at the moment of the press and not subscribed to, so changes in a call don't redraw the
    // row for this.
    const isIn = useCalls.getState().current?.chat.nebula?.nebulaId === id;
    // Joining is only for voice nebulas, and is skipped when the current call is already in this
    // one.
    if (kind === "voice" && !isIn) joinNebula(constellationId, id);
  }

  return (
    <>
      <button
        ref={tabStopRef(tabStop, rowKey({ kind: "neb", id }))}
        type="button"
        className={styles.row}
        aria-current={isOpen ? "page" : undefined}
        data-new={isNew || undefined}
        data-muted={isMuted || undefined}
        onClick={() => goTo({ constellationId, nebulaId: id })}
        onDoubleClick={onDoubleClick}
        onContextMenu={(event) => {
          // Keeps the browser's own menu from opening over ours.
          event.preventDefault();
          onMenu({ nebulaId: id, at: menuPlace(event) });
        }}
      >
        {mayArrange && (
          <span className={styles.grip}>
            <GripIcon size={14} />
          </span>
        )}
        <span className={styles.kind} data-lit={isOpen || isLive || undefined}>
          <Icon size={16} />
        </span>
        <span className={styles.name}>
          <EmojiText text={name} />
        </span>
        {gate && (
          <span
            role="img"
            className={styles.gate}
            aria-label={`Only ${gate}`}
            title={`Only ${gate} can see it`}
          >
            <LockIcon size={12} />
            <span>{gate}</span>
          </span>
        )}
        {kind === "voice" && <EventTag nebulaId={id} />}
        {isMuted && (
          <span role="img" aria-label={muteTitle(nebula)} title={muteTitle(nebula)}>
            <BellOffIcon size={13} />
          </span>
        )}
        {badge && <RowBadge {...badge} />}
      </button>
      {kind === "stage" && isLive && <StageLine nebulaId={id} />}
      {voice && <VoiceFaces voice={voice} people={people} />}
      {voice?.discord && DiscordVoice && <DiscordVoice discord={voice.discord} />}
      {kind === "text" && <TrailChips nebula={nebula} />}
    </>
  );
});
