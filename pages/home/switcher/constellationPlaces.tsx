/*
 * Offers constellations and the nebulas inside them as one group of the quick switcher. Following
 * it starts a reload of the cards and a look inside the constellations, then listens to both
 * stores. Listing reads whatever those stores hold at that moment, so nebulas can join the list
 * after their constellations.
 */
import type { ConstellationCard } from "../../../bridge/records/constellations/ConstellationCard";
import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import { ConstellationIcon } from "../../constellations/basics/ConstellationIcon";
import { detailOf, useConstellations } from "../../constellations/basics/details";
import { SpeakerIcon, StarIcon } from "../../constellations/basics/icons";
import { loadCards, useCards } from "../../constellations/basics/lists/lists";
import { hasDockFor } from "../../constellations/basics/lists/miniChats";
import { reload } from "../../foundation/answers/bursts";
import { enterConstellation, lookInside, showNebulaChat } from "../state/constellations";
import { Glyph, PICTURE_SIZE, Place } from "./places";
import { keyOf, type Places, type SwitcherItem } from "./results";

/**
 * Three online and two talking in "Lounge" gives "Constellation · 3 online · 2 in Lounge". Without
 * voice the last part is falsy and is filtered out along with its separator.
 */
function lineOf({ onlineCount, voice }: ConstellationCard): string {
  const talking = voice && `${voice.total} in ${voice.nebulaName}`;
  return ["Constellation", `${onlineCount} online`, talking].filter(Boolean).join(" · ");
}

const constellationItem = (card: ConstellationCard): SwitcherItem => ({
  key: keyOf({ kind: "constellation", id: card.id }),
  name: card.name,
  row: (
    <Place
      picture={<ConstellationIcon {...card} size={PICTURE_SIZE} />}
      name={card.name}
      line={lineOf(card)}
      unread={card.unreadCount}
    />
  ),
  open: () => enterConstellation(card.id),
});

/**
 * The key's "nb:" prefix is one that `keyOf` never makes, so a remembered place can't match a
 * nebula. The query is held against the bare name; the "# " of text nebulas is only for show.
 */
function nebulaItem(nebula: Nebula, card: ConstellationCard, rank: number): SwitcherItem {
  const { id, name, kind, unreadCount } = nebula;
  const isVoice = kind === "voice";
  return {
    key: `nb:${id}`,
    name,
    keywords: card.name,
    rank,
    row: (
      <Place
        picture={<Glyph>{isVoice ? <SpeakerIcon size={18} /> : <StarIcon size={16} />}</Glyph>}
        name={kind === "text" ? `# ${name}` : name}
        line={`${isVoice ? "Voice nebula" : "Nebula"} in ${card.name}`}
        unread={unreadCount}
      />
    ),
    open: () => enterConstellation(card.id, id),
    openMini: hasDockFor(card.id)
      ? () => showNebulaChat({ constellationId: card.id, nebulaId: id })
      : undefined,
  };
}

/** Constellations come before nebulas, and those in the order of their constellations. */
export const constellationPlaces: Places = {
  title: "Constellations",
  limit: 5,
  // The look inside is repeated whenever the cards change, because new cards may bring
  // constellations whose nebulas aren't known yet.
  follow(onChange) {
    reload(loadCards);
    void lookInside();
    const ends = [
      useCards.subscribe(() => void lookInside()),
      useCards.subscribe(onChange),
      useConstellations.subscribe(onChange),
    ];
    // All three subscriptions have to end together, or a closed switcher would go on being called.
    return () => {
      for (const end of ends) end();
    };
  },
  list() {
    const cards = useCards.getState();
    // Ranks start at 1 because constellations have none and count as 0. Nebulas of the first card
    // get 1, those of the second 2, so sorting by rank keeps them in card order. A card without
    // details adds no nebulas.
    const nebulas = cards.flatMap((card, at) =>
      (detailOf(card.id)?.nebulas ?? []).map((nebula) => nebulaItem(nebula, card, at + 1)),
    );
    return [...cards.map(constellationItem), ...nebulas];
  },
};
