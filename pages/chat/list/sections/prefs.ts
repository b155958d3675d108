// Which sections are folded or hidden, and what they list. It is remembered, and every window follows.
import { useEffect, useState } from "react";
import { readStored, writeStored } from "../../../foundation/storage";

const KEY = "nimbro.sidebarSections";

export const SECTION_LABEL = { pinned: "Pinned", cx: "Constellations", chats: "Chats" };
export type SectionKey = keyof typeof SECTION_LABEL;

type Flags = Partial<Record<SectionKey, boolean>>;

export interface SidebarSectionPrefs {
  closed: Flags;
  hidden: Flags;
  /** Of the constellations: the nebulas that mention me, or all with news. */
  cxShow: "mentions" | "news";
}

export interface PrefsProps {
  prefs: SidebarSectionPrefs;
  onPrefs: (prefs: SidebarSectionPrefs) => void;
}

function readPrefs(): SidebarSectionPrefs {
  const { closed, hidden, cxShow }: Partial<SidebarSectionPrefs> = Object(readStored(KEY));
  return {
    closed: { ...closed },
    hidden: { ...hidden },
    cxShow: cxShow === "news" ? "news" : "mentions",
  };
}

export const isShowingRows = ({ closed, hidden }: SidebarSectionPrefs, section: SectionKey) =>
  !closed[section] && !hidden[section];

export const hiddenCount = ({ hidden }: SidebarSectionPrefs) =>
  Object.keys(SECTION_LABEL).filter((section) => hidden[section as SectionKey]).length;

export function useSectionPrefs(): [SidebarSectionPrefs, PrefsProps["onPrefs"]] {
  const [prefs, setPrefs] = useState(readPrefs);

  useEffect(() => {
    const onStorage = ({ key }: StorageEvent) => {
      if (key === KEY) setPrefs(readPrefs());
    };
    window.addEventListener("storage", onStorage);
    return () => window.removeEventListener("storage", onStorage);
  }, []);

  function replace(next: SidebarSectionPrefs): void {
    setPrefs(next);
    writeStored(KEY, next);
  }
  return [prefs, replace];
}
