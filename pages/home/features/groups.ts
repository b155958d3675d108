import { Groups } from "../content/Groups";
import { GroupPeople, GroupSettings } from "../dialogs/groups";
import { GroupsTab } from "../sidebar/GroupsTab";
import type { Feature } from "./feature";

/** My groups on a page of their own, and the dialogs that make and change them. */
export const groups: Feature = {
  layers: { groupPeople: GroupPeople, groupSettings: GroupSettings },
  tabs: { groups: GroupsTab },
  pages: { groups: Groups },
};
