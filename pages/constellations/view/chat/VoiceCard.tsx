import { useShallow } from "zustand/react/shallow";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { VoiceNebulaCard } from "../../../chat/messages/row/VoiceNebulaCard";
import { type Known, useConstellations } from "../../basics/details";
import { useHere, useNebula } from "../../basics/here";
import { listedIn, voiceLine } from "../../basics/nebulas/chatRules";
import { joinNebula, useMyVoice } from "../joinNebula";

function peopleIn({ detail, voice }: Known, nebulaId: string) {
  const state = voice.find((each) => each.nebulaId === nebulaId);
  return detail && state ? listedIn(detail, state) : [];
}

const NONE: Nebula[] = [];

/** The voice nebulas with people in them: the same list until one fills or empties. */
export const useFilledVoices = (constellationId: string) =>
  useConstellations(
    useShallow((all) => {
      const known = all.get(constellationId);
      if (!known?.detail || known.voice.length === 0) return NONE;
      return known.detail.nebulas.filter(
        ({ id, kind }) => kind === "voice" && peopleIn(known, id).length > 0,
      );
    }),
  );

/** Under a message that names the nebula. Whoever comes or goes there draws no more than this again. */
export function VoiceCard({ nebulaId }: { nebulaId: string }) {
  const { constellationId } = useHere();
  const name = useNebula(nebulaId)?.name;
  const isThere = useMyVoice(constellationId) === nebulaId;
  const line = useConstellations((all) => {
    const known = all.get(constellationId);
    const people = known ? peopleIn(known, nebulaId) : [];
    return people.length > 0 && voiceLine(people);
  });
  if (!name || !line) return null;
  const onJoin = isThere ? undefined : () => joinNebula(constellationId, nebulaId);
  return <VoiceNebulaCard name={name} line={line} onJoin={onJoin} />;
}
