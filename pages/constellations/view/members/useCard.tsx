import { useCallback, useState } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { KickQuestion } from "./KickQuestion";
import { MemberCard } from "./MemberCard";
import type { Found } from "./useFound";
import { useStaffActs } from "./useStaffActs";

/** The card of one member beside their row, and what is asked before somebody has to go. */
export function useCard({ list, hear }: Pick<Found, "list" | "hear">) {
  const { constellationId } = useHere();
  const members = useConstellation((detail) => detail.members);
  const [opened, setOpened] = useState<{ member: Member; row: Element } | null>(null);
  const [leaving, setLeaving] = useState<{ member: Member; by: "kick" | "ban" } | null>(null);
  const acts = useStaffActs(hear);
  const { BanDialog } = constellationSlots;

  const openId = opened?.member.user.id ?? null;
  // Always the same, so that no row is drawn again for the card of another.
  const onPress = useCallback((member: Member, row: Element) => {
    setOpened((now) => (now?.member.user.id === member.user.id ? null : { member, row }));
  }, []);
  // Each ends only itself: an answer may come when somebody else's is open.
  const close = () => setOpened((now) => (now === opened ? null : now));
  const stay = () => setLeaving((now) => (now === leaving ? null : now));
  return {
    openId,
    onPress,
    card: (
      <>
        {opened && openId && (
          <MemberCard
            key={openId}
            // Whoever goes is no longer listed.
            member={memberOf(members, openId) ?? memberOf(list ?? [], openId) ?? opened.member}
            row={opened.row}
            acts={acts}
            onAskToGo={(by) => setLeaving({ member: opened.member, by })}
            onClose={close}
          />
        )}
        {leaving?.by === "kick" && (
          <KickQuestion member={leaving.member} acts={acts} onClose={stay} />
        )}
        {leaving?.by === "ban" && BanDialog && (
          <BanDialog
            constellationId={constellationId}
            person={leaving.member.user}
            onBanned={() => hear(leaving.member.user.id, null)}
            onClose={stay}
          />
        )}
      </>
    ),
  };
}
