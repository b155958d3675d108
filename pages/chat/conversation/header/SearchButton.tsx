import { IconButton } from "../../../foundation/controls/IconButton";
import { SearchIcon } from "../../../foundation/icons/editing";
import { shortcutLabel } from "../../../foundation/platform";
import { useChatState } from "../chat";

export function SearchButton({ label }: { label: string }) {
  const onSearch = useChatState((state) => state.onSearch);
  if (!onSearch) return null;
  const title = `Search messages (${shortcutLabel("F")})`;
  return (
    <IconButton label={label} title={title} onClick={() => onSearch()}>
      <SearchIcon size={20} />
    </IconButton>
  );
}
