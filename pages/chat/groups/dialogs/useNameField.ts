/*
 * Keeps the typed name beside the group's name last seen, to tell an untouched field from an
 * edited one.
 */
import { useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";

/** Follows the group's name until somebody types another. */
export function useNameField(group: Conversation) {
  const groupName = group.name ?? "";
  const [followed, setFollowed] = useState(groupName);
  const [name, setName] = useState(groupName);
  if (followed !== groupName) {
    setFollowed(groupName);
    // Outer spaces do not count as an edit: "Walkers " still gives way to "Runners".
    if (name.trim() === followed) setName(groupName);
  }
  return { name, setName, hasChanged: name.trim() !== groupName };
}
