import { useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { Button } from "../../../foundation/controls/Button";
import { ListPage } from "../../../foundation/controls/ListPage";
import { ListSection } from "../../../foundation/controls/ListSection";
import { SearchField } from "../../../foundation/controls/SearchField";
import { PlusIcon } from "../../../foundation/icons/editing";
import { GroupIcon } from "../../../foundation/icons/people";
import { EmptyPage, NoMatchLine } from "../../../foundation/scenes/EmptyPage";
import { ListSkeleton } from "../../../foundation/scenes/Skeletons";
import { useConversations } from "../../basics/conversations";
import { useRowDrag } from "../../list/order/moving";
import moving from "../../list/order/moving.module.css";
import { GroupRow } from "./GroupRow";
import styles from "./GroupsPage.module.css";
import type { GroupsPageActions } from "./GroupsPageActions";
import { useGroupIds } from "./useGroupIds";

interface Props {
  me: User;
  /** Why the order could not be saved. */
  notice: string | null;
  /** Keep it the same object: every row is drawn again with a new one. */
  actions: GroupsPageActions;
}

/** My groups, in an order of my own. */
export function GroupsPage({ me, notice, actions }: Props) {
  const [search, setSearch] = useState("");
  const count = useGroupIds().length;
  const loaded = useConversations(({ chatsLoaded }) => chatsLoaded);
  const isEmpty = loaded && count === 0;
  const newGroup = (
    <Button small onClick={() => actions.onNewGroup()}>
      <PlusIcon size={18} />
      Create group
    </Button>
  );

  return (
    <ListPage
      icon={<GroupIcon size={22} />}
      title="Groups"
      beside={
        <p className={styles.count}>
          {(loaded || count > 0) && (count === 1 ? "1 group" : `${count} groups`)}
        </p>
      }
      action={newGroup}
      notice={notice}
      search={
        !isEmpty && (
          <SearchField
            aria-label="Search groups"
            placeholder="Search groups"
            value={search}
            onChange={setSearch}
          />
        )
      }
    >
      {isEmpty ? (
        <EmptyPage
          title="No groups yet"
          text="Start a group with two or more friends and it'll show up here."
          action={newGroup}
        />
      ) : (
        <Rows me={me} search={search.trim()} actions={actions} />
      )}
    </ListPage>
  );
}

function Rows({ me, search, actions }: Omit<Props, "notice"> & { search: string }) {
  const allIds = useGroupIds();
  const shownIds = useGroupIds(search);
  const rowDrag = useRowDrag(allIds, actions.onReorder);
  const canDrag = !search && allIds.length > 1;

  // The list has yet to come.
  if (allIds.length === 0) return <ListSkeleton rows={7} label="Loading groups" />;
  if (shownIds.length === 0) return <NoMatchLine text={`No groups match “${search}”.`} />;
  return (
    <ListSection
      name={search ? "Results" : "Your groups"}
      label="Groups"
      hint={canDrag && <span className={styles.hint}> · drag to change the order</span>}
      items={shownIds}
    >
      {(id) => (
        <li key={id} className={moving.movable} {...(canDrag && rowDrag(id))}>
          <GroupRow id={id} me={me} canDrag={canDrag} actions={actions} />
        </li>
      )}
    </ListSection>
  );
}
