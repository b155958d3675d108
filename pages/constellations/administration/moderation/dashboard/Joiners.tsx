import { useEffect, useRef } from "react";
import type { RaidJoiner } from "../../../../../bridge/records/constellations/NightWatch";
import { clockTime } from "../../../../chat/basics/times";
import { Button } from "../../../../foundation/controls/Button";
import { useDrawnRows } from "../../../../foundation/drawnRows";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { useMinuteClock } from "../../../../foundation/time/minuteClock";
import { useHere } from "../../../basics/here";
import { Loading } from "../../basics/Loading";
import { ModFace } from "../../basics/nightWatch/ModFace";
import { handle, modAgo } from "../../basics/nightWatch/words";
import { usePageCopy } from "../../basics/pageCopy";
import styles from "./Joiners.module.css";
import { raiders } from "./watch";

const ROW_HEIGHT = 40;

interface Props {
  busy: boolean;
  onKick: (joiners: readonly RaidJoiner[]) => void;
  onClear: () => void;
}

/** Those who have joined in a raid. Whoever is let talk or has gone meanwhile leaves the list. */
export function Joiners({ busy, onKick, onClear }: Props) {
  const { constellationId } = useHere();
  const joiners = usePageCopy(raiders)?.joiners;
  // Whoever looks again later is shown nobody who may have been let talk since.
  useEffect(() => () => raiders.of(constellationId).hear(() => null), [constellationId]);
  if (!joiners) return <Loading />;
  return (
    // The buttons lie in what scrolls: from them the arrow keys move the list.
    <div className={styles.joiners}>
      <List joiners={joiners} />
      <div className={styles.buttons}>
        <Button
          small
          look="danger"
          disabled={busy}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            onKick(joiners);
          }}
        >
          Kick all {joiners.length}
        </Button>
        <Button
          small
          look="quiet"
          disabled={busy}
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            onClear();
          }}
        >
          Let them all talk
        </Button>
      </div>
    </div>
  );
}

/** Of hundreds, only those near the window are drawn. */
function List({ joiners }: { joiners: readonly RaidJoiner[] }) {
  const list = useRef<HTMLUListElement>(null);
  const drawn = useDrawnRows({ list, count: joiners.length, rowHeight: ROW_HEIGHT, held: -1 });
  return (
    <ul
      ref={list}
      aria-label="Joiners"
      className={styles.list}
      style={{ height: joiners.length * ROW_HEIGHT }}
    >
      {drawn.map((index) => {
        const joiner = joiners[index] as RaidJoiner;
        return (
          <li key={joiner.user.id} style={{ top: index * ROW_HEIGHT, height: ROW_HEIGHT }}>
            <Joiner joiner={joiner} />
          </li>
        );
      })}
    </ul>
  );
}

function Joiner({ joiner: { user, accountCreatedAt, joinedAt } }: { joiner: RaidJoiner }) {
  const age = useMinuteClock(({ now }) => modAgo(accountCreatedAt, now).replace(" ago", " old"));
  return (
    <>
      <ModFace person={user} size={26} />
      <p>
        <b>
          <EmojiText text={user.displayName} />
        </b>{" "}
        {handle(user)} · account {age} · joined {clockTime(joinedAt)}
      </p>
    </>
  );
}
