import type { ActivityItem } from "../../../../bridge/records/Profile";
import { playtimeLabel } from "../../../constellations/basics/playtimeLabel";
import { relativeDay } from "../../basics/relativeDay";

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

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
      return `${capitalized(day)} · new to their games`;
    case "joined":
      return `${capitalized(day)} · a public constellation`;
  }
}
