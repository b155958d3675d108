/*
 * Lets a newcomer pick roles and says below the chips what the picks bring. Where hasUnlocks
 * holds, that line tells what they open, and otherwise it names the roles themselves. The caller
 * holds the picks, and null counts as no picks for the text.
 */
import type { ComponentProps } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useConstellation } from "../../basics/here";
import { RoleChips } from "./RoleChips";
import { StepTitle } from "./StepTitle";
import { hasUnlocks } from "./texts";
import { YoullSee } from "./YoullSee";

export function PickRoles({ picks, onPicks }: ComponentProps<typeof RoleChips>) {
  const opensSome = useConstellation(hasUnlocks);
  return (
    <>
      <StepTitle text="What do you play?" />
      <p>Pick any. You get the role, so people know. Change it any time.</p>
      <RoleChips picks={picks} onPicks={onPicks} />
      <p role="status">
        {opensSome ? <YoullSee picks={picks ?? []} /> : <YoullGet picks={picks ?? []} />}
      </p>
    </>
  );
}

function YoullGet({ picks }: { picks: readonly string[] }) {
  const roles = useConstellation((detail) => detail.roles);
  // Filtering the roles and not the picks gives the names in the constellation's order and drops
  // ids that match no role.
  const names = roles.filter(({ id }) => picks.includes(id)).map(({ name }) => name);
  if (names.length === 0)
    return "No roles picked. You can pick some later from the menu by its name.";
  return <EmojiText text={`You'll get: ${names.join(", ")}`} />;
}
