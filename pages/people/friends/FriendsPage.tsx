/*
 * Frames the Friends page and picks its body by the filter. The page keeps no filter or search of
 * its own: both come in as props, and changes go out through onFilter and onSearch. The body reads
 * the lists from the store, shows a skeleton until they may appear, and then hands them with the
 * trimmed search to the requests, the blocked people or the friends by presence.
 */
import { useDeferredValue } from "react";
import { ListPage } from "../../foundation/controls/ListPage";
import { SearchField } from "../../foundation/controls/SearchField";
import { FriendsIcon } from "../../foundation/icons/people";
import { ListSkeleton } from "../../foundation/scenes/Skeletons";
import type { FriendFilter } from "../basics/friendFilters";
import { useFriends } from "../basics/friends";
import type { FriendActions } from "./FriendActions";
import { FriendSections } from "./FriendSections";
import { AddOrManaged, FriendFilters } from "./header";
import { Blocked, Requests } from "./personLists";

interface Props {
  filter: FriendFilter;
  search: string;
  notice: string | null;
  linkCopied?: boolean;
  /** Rows that go first are still to come, elsewhere on the screen. */
  waiting?: boolean;
  actions: FriendActions;
  onFilter: (filter: FriendFilter) => void;
  onSearch: (search: string) => void;
}

/**
 * Filters without an entry fall back to "Search friends".
 */
const PLACEHOLDERS: Partial<Record<FriendFilter, string>> = {
  pending: "Search requests",
  blocked: "Search blocked",
};

/** Friends by presence, the requests both ways, and the people who are blocked. */
export function FriendsPage(props: Props) {
  const { filter, search, notice, actions, onFilter, onSearch } = props;
  return (
    <ListPage
      icon={<FriendsIcon size={22} />}
      title="Friends"
      beside={<FriendFilters filter={filter} onFilter={onFilter} />}
      action={<AddOrManaged onAdd={actions.onAdd} />}
      notice={notice}
      search={
        <SearchField
          aria-label="Search friends"
          placeholder={PLACEHOLDERS[filter] ?? "Search friends"}
          value={search}
          onChange={onSearch}
        />
      }
      view={filter}
    >
      <Body {...props} />
    </ListPage>
  );
}

function Body({ filter, search, linkCopied, waiting, actions }: Props) {
  const lists = useFriends((state) => state.lists);
  // At the start they come together with the chats, whose rows go first.
  const arrived = useDeferredValue(lists !== null && !waiting);
  // Both checks are needed: arrived is deferred and can lag a render behind lists, so it can't
  // vouch that lists is there now.
  if (!lists || !arrived) return <ListSkeleton rows={7} label="Loading friends" />;

  // Trimmed here for the three bodies, while the field keeps the raw text so that a space can be
  // typed. A search of spaces alone counts as none.
  const given = { lists, search: search.trim(), actions };
  if (filter === "pending") return <Requests {...given} />;
  if (filter === "blocked") return <Blocked {...given} />;
  // The returns above have taken out pending and blocked, which FriendSections doesn't accept as a
  // filter.
  return <FriendSections filter={filter} linkCopied={linkCopied} {...given} />;
}
