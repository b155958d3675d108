import { useLoaded } from "../../foundation/useLoaded";
import { closeMessageSearch, openFound, useMessageSearch } from "../state/messageSearch";
import { useSettled } from "../useSettled";

const loadPanel = () => import("../../chat/search/SearchPanel");

export function MessageSearch() {
  const panel = useMessageSearch((search) => search.panel);
  // Ahead of the first search: what is typed right after the shortcut has to land in the field.
  const { SearchPanel } = useLoaded(loadPanel, useSettled() || panel !== null);
  if (!panel || !SearchPanel) return null;
  return <SearchPanel request={panel} onOpen={openFound} onClose={closeMessageSearch} />;
}
