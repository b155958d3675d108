/*
 * Lists the games hidden by name and lets each one show again, by calling the same `hide` that
 * RightNow uses, with false instead of true. A name is all there is to go by, so it serves as the
 * id as well.
 */
import { nimbro } from "../../../foundation/bridge";
import { Subtitle } from "../../../foundation/rows/Section";
import { GameList } from "./GameList";

const TITLE = "Hidden games";

export const HiddenGames = ({ names }: { names: readonly string[] }) => (
  <>
    <Subtitle about="These never show, even while you play them.">{TITLE}</Subtitle>
    <GameList
      label={TITLE}
      games={names.map((name) => ({ id: name, name }))}
      action="Show again"
      onAction={(name) => nimbro.games.hide(name, false)}
    />
  </>
);
