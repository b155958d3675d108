/*
 * Offers to play the link of a card, in the current call or in the voice nebula that the card
 * names. It searches the known constellations for the one that holds the conversation, looks up
 * the voice nebula there, and hands link and place to watchTogether, which either plays at once or
 * joins first.
 */
import type { LiveCard } from "../../../../bridge/records/MessageCards";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useConstellations } from "../../basics/details";
import type { CxPlace } from "../../basics/ways/phase";
import { watchTogether } from "./watchTogether";

interface Props {
  card: LiveCard;
  /** In which the alert stands. */
  conversationId: string;
  onEnter: (place: CxPlace) => void;
}

/** Plays what a live alert tells of for everybody who talks with me, or in the voice nebula that it names. */
export function WatchTogetherButton({ card, conversationId, onEnter }: Props) {
  const { kind, url, watchNebulaId } = card;
  const [busy, run] = useBusy();
  const around = useConstellations((all) => {
    const known = [...all.values()].find(({ detail }) =>
      detail?.nebulas.some((nebula) => nebula.conversationId === conversationId),
    );
    return known?.detail;
  });
  // This kind is the nebula's and hides the card's. An id that belongs to a nebula of another kind
  // gives no match.
  const voice = around?.nebulas.find(({ id, kind }) => id === watchNebulaId && kind === "voice");
  const isLive = kind === "live";
  if (isLive && !voice) return null;

  const place = around && voice ? { constellationId: around.id, nebulaId: voice.id } : null;
  return (
    <Button
      small
      title={isLive ? undefined : "Plays it for everyone in your call or voice nebula"}
      disabled={busy}
      aria-busy={busy}
      onClick={() => run(() => watchTogether(url, place, onEnter))}
    >
      <EmojiText text={isLive ? `Watch together in ${voice?.name}` : "Watch together"} />
    </Button>
  );
}
