import { useMemo, useRef } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useDrawnRows } from "../../../foundation/drawnRows";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { useRowKeys } from "../../../foundation/rowKeys";
import styles from "./MemberList.module.css";
import { MemberRow, type Opened } from "./MemberRow";

const ROW_HEIGHT = 68;

const UNREADABLE = <p className={styles.unreadable}>This person can’t be shown.</p>;

interface Props {
  members: readonly Member[];
  onOpen: (opened: Opened) => void;
}

/** Of thousands of people, only those near the window are drawn. */
export function MemberList({ members, onOpen }: Props) {
  const list = useRef<HTMLUListElement>(null);
  const ids = useMemo(() => members.map(({ user }) => user.id), [members]);
  const { tabStopId, tabStop, keys } = useRowKeys({ mark: "data-member", ids, openId: null });
  const drawn = useDrawnRows({
    list,
    count: members.length,
    rowHeight: ROW_HEIGHT,
    held: ids.indexOf(tabStopId),
  });
  return (
    <div {...keys}>
      <ul
        ref={list}
        aria-label="Members"
        className={styles.list}
        style={{ height: members.length * ROW_HEIGHT }}
      >
        {drawn.map((index) => {
          const member = members[index] as Member;
          const { id } = member.user;
          return (
            <li
              key={id}
              data-member={id}
              aria-posinset={index + 1}
              aria-setsize={members.length}
              style={{ top: index * ROW_HEIGHT, height: ROW_HEIGHT }}
            >
              <RowBoundary where="member-settings" record={member} fallback={UNREADABLE}>
                <MemberRow {...{ member, tabStop, onOpen }} />
              </RowBoundary>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
