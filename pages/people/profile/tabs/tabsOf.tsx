import type { PreviewChoice, Profile } from "../../../../bridge/records/Profile";
import { BoardGrid } from "../../board/BoardGrid";
import type { ProfileActions } from "../ProfileActions";
import { ActivityList } from "./ActivityList";
import { MutualConstellations } from "./MutualConstellations";
import { MutualFriends } from "./MutualFriends";
import type { Tab } from "./Tabs";

interface Source extends Pick<Partial<ProfileActions>, "onViewPerson" | "onOpenConstellation"> {
  profile: Profile;
  /** Of a preview of one's own profile, which has nothing in common with oneself. */
  audience?: PreviewChoice;
  onAllGames: () => void;
}

/** Those of a profile that have something to show. */
export function tabsOf({ profile, audience, onAllGames, ...actions }: Source): Tab[] {
  const { id, displayName, board = [], counts, activityShown, gamesShown } = profile;
  const { onViewPerson, onOpenConstellation } = actions;
  const friends = audience ? 0 : (counts?.mutualFriends ?? 0);
  const constellations = audience ? 0 : (counts?.mutualConstellations ?? 0);
  const tabs: Tab[] = [];

  if (board.length > 0) {
    const panel = (
      <BoardGrid
        tiles={board}
        name={displayName}
        onOpenConstellation={onOpenConstellation}
        onAllGames={gamesShown === false ? undefined : onAllGames}
      />
    );
    tabs.push({ id: "board", label: "Board", panel });
  }
  if (friends > 0 && onViewPerson) {
    const panel = <MutualFriends userId={id} onViewPerson={onViewPerson} />;
    tabs.push({ id: "friends", label: `Mutual friends · ${friends}`, panel });
  }
  if (constellations > 0) {
    const panel = (
      <MutualConstellations
        userId={id}
        name={displayName}
        onOpenConstellation={onOpenConstellation}
      />
    );
    const label = `Mutual constellations · ${constellations}`;
    tabs.push({ id: "constellations", label, panel });
  }
  if (activityShown) {
    const panel = <ActivityList userId={id} audience={audience} />;
    tabs.push({ id: "activity", label: "Activity", panel });
  }
  return tabs;
}
