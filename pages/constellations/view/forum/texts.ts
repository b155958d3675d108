import type { ForumSort } from "../../../../bridge/records/constellations/Forum";

export const SORTS: readonly { value: ForumSort; label: string }[] = [
  { value: "activity", label: "Latest activity" },
  { value: "newest", label: "Newest signals" },
];
