import { GroupIcon } from "../../foundation/icons/people";
import { showGroups } from "../state/place";
import { Tab } from "./Tab";

export const GroupsTab = () => (
  <Tab page="groups" onClick={showGroups}>
    <GroupIcon />
    Groups
  </Tab>
);
