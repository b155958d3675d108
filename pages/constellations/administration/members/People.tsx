import { useCallback, useMemo, useState } from "react";
import { SearchField } from "../../../foundation/controls/SearchField";
import { Empty, Section } from "../../../foundation/rows/Section";
import { useConstellation } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { byRank, isMeant } from "./found";
import { MemberList } from "./MemberList";
import type { Opened } from "./MemberRow";
import { RolePicker } from "./RolePicker";
import { TransferQuestion } from "./TransferQuestion";

/** Everybody who is listed, or those who are looked for. */
export function People() {
  const ownerId = useConstellation((detail) => detail.ownerId);
  const roles = useConstellation((detail) => detail.roles);
  const members = useConstellation((detail) => detail.members);
  const count = useConstellation((detail) => detail.memberCount);
  const isPartial = useConstellation((detail) => detail.membersPartial);
  const [typed, setTyped] = useState("");
  const sorted = useMemo(() => byRank({ ownerId, roles, members }), [ownerId, roles, members]);
  const shown = useMemo(
    () => (typed.trim() ? sorted.filter(({ user }) => isMeant(user, typed)) : sorted),
    [sorted, typed],
  );

  const [opened, setOpened] = useState<Opened | null>(null);
  // Always the same, so that no row is drawn again for what opens about another.
  const onOpen = useCallback((next: Opened) => {
    const isSame = (now: Opened | null) =>
      now?.what === next.what && now.member.user.id === next.member.user.id;
    setOpened((now) => (isSame(now) ? null : next));
  }, []);
  // Each closes only itself: an answer may come when that of somebody else is open.
  const onClose = () => setOpened((now) => (now === opened ? null : now));
  const picked = opened?.what === "roles" ? memberOf(members, opened.member.user.id) : undefined;
  // Whoever has gone, or is not listed anymore, would bring their roles along when they come back.
  if (opened?.what === "roles" && !picked) setOpened(null);

  return (
    <>
      <SearchField
        clearable
        aria-label="Find someone"
        placeholder="Name or @username"
        value={typed}
        onChange={setTyped}
      />
      <Section title={`Members · ${count.toLocaleString("en-US")}`}>
        {shown.length > 0 ? (
          <MemberList members={shown} onOpen={onOpen} />
        ) : (
          <Empty>{isPartial ? "Nobody online by that name." : "Nobody by that name."}</Empty>
        )}
      </Section>
      {opened && picked && (
        <RolePicker key={picked.user.id} member={picked} at={opened.by} onClose={onClose} />
      )}
      {opened?.what === "transfer" && <TransferQuestion member={opened.member} onClose={onClose} />}
    </>
  );
}
