import { useMemo } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { MegaphoneIcon } from "../../../foundation/icons/calls";
import { openSearch, toggleMembers, useBeside } from "../beside";
import { FollowButton } from "../follows/FollowButton";
import { NotifyButton } from "../notify/NotifyButton";
import { TrailsButton } from "../trails/TrailsButton";

/** What stands over the chat of a nebula, and what its buttons do. */
export function useHeader(nebula: Nebula): Partial<NebulaChatAdapter> {
  const { id, kind, topic } = nebula;
  const membersOpen = useBeside(
    ({ showsMembers, search, thread }) => showsMembers && !search && !thread,
  );
  const headerExtra = useMemo(
    () => (
      <>
        {kind === "announcement" && <FollowButton nebula={nebula} />}
        {kind === "text" && <TrailsButton nebulaId={id} />}
        <NotifyButton nebulaId={id} />
      </>
    ),
    [nebula, id, kind],
  );
  return {
    topic,
    icon: kind === "announcement" || kind === "stage" ? <MegaphoneIcon /> : undefined,
    headerExtra,
    membersOpen,
    onToggleMembers: toggleMembers,
    onSearchAll: openSearch,
  };
}
