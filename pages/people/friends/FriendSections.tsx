/*
 * Lists friends in an online and an offline group, or says why there is nobody to list. Each
 * friend is placed by the presence store and sifted by the search, and the same presence goes on
 * to the row. When both groups come out empty, the empty states are tried in a fixed order: no
 * friends at all, then a search without a match, then the filter.
 */
import { useDeferredValue } from "react";
import type { Friend, FriendLists } from "../../../bridge/records/Friend";
import { ListSection } from "../../foundation/controls/ListSection";
import { EmptyPage } from "../../foundation/scenes/EmptyPage";
import { matches } from "../basics/friendFilters";
import { usePresence } from "../basics/presence";
import { FirstFriend, NobodyOnline, NoMatch } from "./emptyStates";
import type { FriendActions } from "./FriendActions";
import { FriendRow } from "./FriendRow";

interface Props {
  lists: FriendLists;
  filter: "all" | "online" | "offline";
  search: string;
  linkCopied?: boolean;
  actions: FriendActions;
}

export function FriendSections({ lists: { friends }, filter, search, linkCopied, actions }: Props) {
  // Deferred, and handed down: when many come or go at once, their rows are drawn in slices that
  // hold nothing up.
  const presences = useDeferredValue(usePresence(({ presence }) => presence));
  // A friend with no entry in the map counts as offline; any status other than offline, such as
  // dnd, counts as online.
  const isOnline = ({ id }: Friend) => (presences.get(id)?.status ?? "offline") !== "offline";
  const found = (online: boolean) =>
    friends.filter((friend) => isOnline(friend) === online && matches(friend, search));
  // The group that the filter rules out stays empty, so searching for ari under online finds
  // nobody while ari is offline.
  const online = filter === "offline" ? [] : found(true);
  const offline = filter === "online" ? [] : found(false);

  if (online.length + offline.length > 0) {
    return Object.entries({ Online: online, Offline: offline }).map(([name, people]) => (
      <ListSection key={name} name={name} items={people}>
        {(person) => (
          <FriendRow
            key={person.id}
            person={person}
            presence={presences.get(person.id)}
            actions={actions}
          />
        )}
      </ListSection>
    ));
  }
  // Comes before the search check, so text typed with no friends yet still leads to the
  // invitation.
  if (filter === "all" && friends.length === 0) {
    return <FirstFriend linkCopied={linkCopied} actions={actions} />;
  }
  if (search) return <NoMatch search={search} actions={actions} />;
  if (filter === "online")
    return <NobodyOnline hasFriends={friends.length > 0} actions={actions} />;
  return <EmptyPage title="Everyone's around" text="Friends who are offline will show up here." />;
}
