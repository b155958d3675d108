/*
 * Turns the constellation's members into one flat list of headings and rows, or shows in its place
 * those whom the server found. The store gives the members, memberGroups sorts them into groups,
 * and the fold decides whether the offline ones follow their heading. useFound holds the search
 * and useCard the open card; the card gets the search too, so that what is done to somebody also
 * reaches the found list.
 */
import { useMemo, useRef, useState } from "react";
import { readStored, writeStored } from "../../../foundation/storage";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { memberGroups } from "./groups";
import { keyOf, MemberList, ROW_HEIGHT } from "./MemberList";
import styles from "./Members.module.css";
import { OnlyMe } from "./OnlyMe";
import { FindMembers, MoreFound, Unlisted } from "./Unlisted";
import { useCard } from "./useCard";
import { useFound } from "./useFound";
import { useSteadyRows } from "./useSteadyRows";

/** More of them are folded away until somebody wants to see them. */
const OFFLINE_SHOWN_MAX = 12;

function useOfflineFold(offlineCount: number) {
  const { constellationId } = useHere();
  const key = `nimbro.cx.offlineFolded.${constellationId}`;
  // Read once, when the list is first drawn, so people who go offline later don't fold it by
  // themselves. A stored 1 or 0 wins; without either, 13 offline members start folded and 12 start
  // open.
  const [isFolded, setFolded] = useState(() => {
    const stored = readStored(key);
    return stored === 1 || (stored !== 0 && offlineCount > OFFLINE_SHOWN_MAX);
  });
  function onFold(): void {
    setFolded(!isFolded);
    writeStored(key, isFolded ? 0 : 1);
  }
  return { isFolded, onFold };
}

/** Those who are listed, or those who were looked for, and the card of one of them. */
export function Members() {
  const ownerId = useConstellation((detail) => detail.ownerId);
  const roles = useConstellation((detail) => detail.roles);
  const members = useConstellation((detail) => detail.members);
  const isPartial = useConstellation((detail) => detail.membersPartial);
  const groups = useMemo(
    () => memberGroups({ ownerId, roles, members }),
    [ownerId, roles, members],
  );
  const offline = groups.find(({ key }) => key === "offline");
  const { isFolded, onFold } = useOfflineFold(offline?.members.length ?? 0);

  const found = useFound();
  const { list, answerTo } = found;
  const entries = useMemo(() => {
    // Somebody who is also listed is taken from the store, because the found copy is only as fresh
    // as its answer. The others stay as the server sent them.
    if (list) return list.map((member) => memberOf(members, member.user.id) ?? member);
    // A folded offline group gives only its heading, which has to stay so that it can be opened
    // again.
    return groups.flatMap((group) =>
      group === offline && isFolded ? group : [group, ...group.members],
    );
  }, [list, members, groups, offline, isFolded]);
  const { openId, onPress, card } = useCard(found);

  const scroller = useRef<HTMLDivElement>(null);
  const ids = useMemo(() => entries.map(keyOf), [entries]);
  useSteadyRows(scroller, ids, ROW_HEIGHT);
  // What is found is read from its top.
  useAfterChange(answerTo, () => {
    if (scroller.current) scroller.current.scrollTop = 0;
  });

  return (
    <>
      {isPartial && <FindMembers found={found} />}
      <div ref={scroller} className={styles.scroller}>
        <OnlyMe />
        <MemberList {...{ entries, openId, onPress, isFolded, onFold }} />
        {list && <MoreFound found={found} />}
        {isPartial && !list && <Unlisted onBrowse={found.browse} />}
      </div>
      {card}
    </>
  );
}
