/*
 * Posts the configured welcome message in its chosen nebula when a happening reports that somebody
 * joined, and does nothing for other happenings or when no place is set.
 */
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import type { Happening } from "../happenings";
import { placeOf, sayIn, settingsOf } from "./kept";

/** Greets whoever has come in by themselves. */
export function greet(
  world: World,
  constellation: Constellation,
  { action, target }: Happening,
): void {
  const settings = settingsOf(world, constellation, "welcome");
  const nebula = settings && placeOf(constellation, settings);
  if (!nebula || !target || action !== "joined") return;
  // The replacement is a function because replaceAll would read patterns such as $& inside a plain
  // string, and a display name may contain them.
  const body = settings.message.replaceAll("{name}", () => target.displayName);
  sayIn(world, constellation, nebula, { body });
}
