// The keys by which bots of outside servers come into a constellation.
import type { ApiKey } from "../../../../../bridge/records/constellations/Integrations";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";

export const keysFor = (_: World, _me: Person, _constellation: Constellation): ApiKey[] => [];
