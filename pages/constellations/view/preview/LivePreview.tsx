import { useEffect } from "react";
import { useVoiceIn } from "../../basics/details";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { useMyVoice } from "../joinNebula";
import { PreviewCard } from "./PreviewCard";
import { closePeek, usePeek } from "./peek";

/** A small look at the screen that somebody shares in a voice nebula. */
export function LivePreview() {
  const { constellationId } = useHere();
  const peek = usePeek((state) => state.peek);
  const nebula = useNebula(peek?.nebulaId);
  const voice = useVoiceIn(constellationId, peek?.nebulaId ?? "");
  const sharer = useConstellation(({ members }) => peek && memberOf(members, peek.sharerId));
  // With no peek the right side is undefined, so this alone proves nothing; isOver asks for a peek
  // first.
  const isMine = useMyVoice(constellationId) === peek?.nebulaId;
  // Whoever is in there sees it large.
  const isOver = peek !== null && (isMine || !voice?.sharing.includes(peek.sharerId));

  // The render already hides the card. Clearing the store as well keeps it from coming back when
  // the sharing resumes.
  useEffect(() => {
    if (isOver) closePeek();
  }, [isOver]);
  // The store outlives this component, and closing also stops an opening that still waits.
  useEffect(() => closePeek, []);

  if (!peek || !nebula || !sharer || !voice || isOver) return null;
  // Another screen gets a new key, and with it a fresh connection and place. isKept is not in the
  // key, so a press keeps the running picture.
  return (
    <PreviewCard
      key={`${nebula.id} ${sharer.user.id}`}
      {...{ nebula, sharer }}
      mark={peek.mark}
      isKept={peek.isKept}
      watching={Math.max(0, voice.userIds.length - 1)}
    />
  );
}
