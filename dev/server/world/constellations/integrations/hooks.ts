// The ways by which outside servers write into a constellation, and are told of what happens there.
import type { Webhook } from "../../../../../bridge/records/constellations/Integrations";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";

export const hooksFor = (_: World, _me: Person, _constellation: Constellation): Webhook[] => [];
