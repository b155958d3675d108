import { useShallow } from "zustand/react/shallow";
import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type { User } from "../../../../bridge/records/User";
import { type Known, useConstellations } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { listedIn } from "../../basics/nebulas/chatRules";
import { memberOf } from "../../basics/rights";

const NOBODY: User[] = [];

/** Who is in the voice of a nebula. People who are not among the listed members do not count. */
export const useVoicePeople = (voice: NebulaVoiceState | undefined): readonly User[] =>
  useConstellation(useShallow((detail) => (voice ? listedIn(detail, voice) : NOBODY)));

const livelyIn = ({ detail, voice }: Known) =>
  voice.flatMap(({ nebulaId, userIds, discord }) => {
    const isLively =
      (discord?.people.length ?? 0) > 0 ||
      userIds.some((id) => detail && memberOf(detail.members, id));
    return isLively ? nebulaId : [];
  });

/** The ids of the nebulas in whose voice somebody is, be it on Discord. */
export function useLivelyNebulas(): readonly string[] {
  const { constellationId } = useHere();
  return useConstellations(
    useShallow((all) => {
      const known = all.get(constellationId);
      return known ? livelyIn(known) : [];
    }),
  );
}
