// Which nebulas stand in which section.
import { useState } from "react";
import type { NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { isPinned, useNews, usePins } from "../../../constellations/basics/lists/lists";
import { isChatty } from "../../../constellations/basics/nebulas/nebulas";
import { sameItems } from "../../../foundation/answers/reuse";
import type { SidebarSectionPrefs } from "./prefs";

type Nebulas = readonly NebulaPin[];

const NONE: Nebulas = [];

export const conversationIds = (nebulas: Nebulas) =>
  nebulas.map(({ nebula }) => nebula.conversationId);

const NO_NEWS = { unreadCount: 0, mentionCount: 0 };

/** What I open is soon read, and then no news. It keeps its place for as long as it is open. */
function withOpen(news: Nebulas, before: Nebulas, openChatId: string | null): Nebulas {
  const place = conversationIds(before).indexOf(openChatId ?? "");
  const open = before[place];
  if (!open || conversationIds(news).includes(open.nebula.conversationId)) return news;
  const hasNews = open.nebula.unreadCount + open.nebula.mentionCount > 0;
  const row = hasNews ? { ...open, nebula: { ...open.nebula, ...NO_NEWS } } : open;
  return news.toSpliced(place, 0, row);
}

/** The pinned ones, and of the others those with news: in groups, one for each constellation. */
export function useNebulas(cxShow: SidebarSectionPrefs["cxShow"], openChatId: string | null) {
  const pins = usePins();
  const news = useNews();
  const [before, setBefore] = useState(NONE);

  const pinned = pins.filter(({ nebula }) => isChatty(nebula));
  const wanted = news.filter(
    ({ nebula }) => !isPinned(pinned, nebula.id) && (cxShow === "news" || nebula.mentionCount > 0),
  );
  const isOpenPinned = conversationIds(pinned).includes(openChatId ?? "");
  const others = isOpenPinned ? wanted : withOpen(wanted, before, openChatId);
  if (!sameItems(others, before)) setBefore(others);

  const ids = [...new Set(others.map(({ constellation }) => constellation.id))];
  const groups = ids.map((id) => others.filter(({ constellation }) => constellation.id === id));
  return { pinned, groups };
}
