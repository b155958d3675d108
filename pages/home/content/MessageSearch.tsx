import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { closeMessageSearch, openFound, useMessageSearch } from "../state/messageSearch";

const loadPanel = () => import("../../chat/search/SearchPanel");

export function MessageSearch({ me }: PieceProps) {
  const panel = useMessageSearch((search) => search.panel);
  const { SearchPanel } = useLoaded(loadPanel, panel !== null);
  if (!panel || !SearchPanel) return null;
  return (
    <SearchPanel
      me={me}
      chatId={panel.chatId}
      initialQuery={panel.query}
      onOpen={openFound}
      onClose={closeMessageSearch}
    />
  );
}
