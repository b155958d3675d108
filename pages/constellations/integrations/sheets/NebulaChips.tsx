/*
 * Offers the constellation's text nebulas as chips to toggle, leaving the picked ids and their
 * changes to the form that shows it.
 */
import type { ComponentProps } from "react";
import { nebulaLabel } from "../../basics/nebulas/gates";
import { useNebulasOf } from "./choices";
import { ToggleChips } from "./ToggleChips";

/** Some of the nebulas to write in. */
export function NebulaChips(chips: Omit<ComponentProps<typeof ToggleChips>, "choices">) {
  const choices = useNebulasOf("text").map((each) => ({ id: each.id, label: nebulaLabel(each) }));
  return <ToggleChips choices={choices} {...chips} />;
}
