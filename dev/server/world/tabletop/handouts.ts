// What the game master hands to the players.
import type { HandoutSummary } from "../../../../bridge/records/tabletop/TableState";
import type { Person } from "../people";
import type { World } from "../world";
import type { Campaign } from "./campaign";

export const handoutsFor = (_: World, _campaign: Campaign, _member: Person): HandoutSummary[] => [];
