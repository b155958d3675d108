import type { ActivityItem } from "../../../../bridge/records/Profile";
import { playtimeLabel } from "../../../constellations/basics/playtimeLabel";
import { capital } from "../../../foundation/text/capital";
import { relativeDay } from "../../basics/relativeDay";

export function activityTitle(item: ActivityItem): string {
  switch (item.kind) {
    case "played":
      return `Played ${item.game}`;
    case "started":
      return `Started playing ${item.game}`;
    case "joined":
      return `Joined ${item.constellation.name}`;
  }
}

export function activityLine(item: ActivityItem, now: number): string {
  const day = relativeDay(item.at, now);
  switch (item.kind) {
    case "played":
      return `${playtimeLabel(item.seconds)} in all · ${day}`;
    case "started":
      return `${capital(day)} · new to their games`;
    case "joined":
      return `${capital(day)} · a public constellation`;
  }
}
