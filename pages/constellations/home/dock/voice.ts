// The voice nebula that I am in.
import type { User } from "../../../../bridge/records/User";
import { useDetail, useVoiceIn } from "../../basics/details";
import { memberOf } from "../../basics/rights";

export interface VoiceProps {
  me: User;
  constellationId: string;
  nebulaId: string;
}

/** What is known of it and of who is there. */
export function useVoice({ me, constellationId, nebulaId }: VoiceProps) {
  const detail = useDetail(constellationId, (known) => known);
  const entry = useVoiceIn(constellationId, nebulaId);
  const memberIn = (id: string) => detail && memberOf(detail.members, id)?.user;
  const personBy = (id: string) => memberIn(id) ?? (id === me.id ? me : []);
  return {
    name: detail?.nebulas.find(({ id }) => id === nebulaId)?.name,
    constellationName: detail?.name ?? "",
    entry,
    people: detail ? (entry?.userIds ?? [me.id]).flatMap(personBy) : [],
  };
}
