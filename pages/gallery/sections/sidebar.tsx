/*
 * Shows the whole sidebar with sample data in a box 300 pixels wide and 700 high. Sidebar gets
 * only ME and a callback as props; the sample lists go through stores, which Section fills in a
 * layout effect, after the first render but before the browser paints.
 */
import { useLayoutEffect } from "react";
import { nebulaNews } from "../../../bridge/records/constellations/Nebula";
import { listOf } from "../../../bridge/shape";
import { useCards, useKnownLists, useNews, usePins } from "../../constellations/basics/lists/lists";
import { Sidebar } from "../../home/sidebar/Sidebar";
import { useSocial } from "../../people/basics/social";
import { Specimen } from "../Specimen";
import { fillStores, ME } from "../sampleChats";
import { fillSocial } from "../sampleFriends";

const WALKERS = { id: "walkers", name: "Night walkers", color: "ember", iconVersion: null };
const MAPS = { id: "maps", name: "Moss Maps", color: "green", iconVersion: null };

/**
 * name doubles as id and conversationId, so the names must differ. The first entry has no
 * mentionCount, and the plain objects pass through listOf(nebulaNews) before the stores get them.
 */
const NEBULAS = listOf(nebulaNews)(
  [
    { in: MAPS, name: "corrections", unreadCount: 3 },
    { in: WALKERS, name: "announcements", unreadCount: 2, mentionCount: 1 },
    { in: WALKERS, name: "lanterns-and-where-to-leave-them", unreadCount: 128, mentionCount: 2 },
  ].map(({ in: constellation, name, ...counts }) => ({
    constellation,
    nebula: { id: name, conversationId: name, kind: "text", name, ...counts },
  })),
);

function fillConstellations(): void {
  const card = {
    memberCount: 12,
    onlineCount: 3,
    visibility: "invite",
    lastMention: null,
    activityAt: "2025-03-03T12:00:00Z",
    role: { owner: false, name: "Member" },
    voice: null,
  } as const;
  const rest = {
    ...card,
    sky: [],
    muted: false,
    sidebarPin: null,
    unreadCount: 3,
    mentionCount: 1,
  };
  useCards.setState([{ ...WALKERS, ...rest }], true);
  usePins.setState(NEBULAS.slice(0, 1), true);
  useNews.setState(NEBULAS, true);
  // Comes after the lists, so that none is called known before it is filled.
  useKnownLists.setState({ cards: true, pins: true, news: true });
}

export function Section() {
  useLayoutEffect(() => {
    fillStores(40);
    fillSocial();
    fillConstellations();
    // Comes after fillSocial, so that birthdays ends up empty whatever was filled in. Without a
    // true the other fields stay.
    useSocial.setState({ birthdays: [] });
  }, []);
  return (
    <Specimen title="In the lowest window">
      <div style={{ display: "grid", gridTemplate: "700px / 300px" }}>
        <Sidebar me={ME} onLogout={() => {}} />
      </div>
    </Specimen>
  );
}
