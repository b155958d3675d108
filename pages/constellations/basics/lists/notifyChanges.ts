// What I change of how much reaches me. Of two changes after one another, the later stays.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { api } from "../client";
import { changeMine } from "../detailChanges";
import type { Detail } from "../details";
import { reloadLists } from "./lists";

type Show = (detail: Detail) => Detail;

/** Without `show` it shows once the server has answered. */
export async function changeNotify(
  constellationId: string,
  record: string,
  send: () => Promise<ApiResult<unknown>>,
  show?: Show,
): Promise<void> {
  await changeMine(constellationId, record, send, show);
  reloadLists();
}

/** Null follows the constellation. */
export const setLevel = (
  constellationId: string,
  nebulaId: string,
  level: NotifyLevel | null,
  show?: Show,
): Promise<void> =>
  changeNotify(
    constellationId,
    nebulaId,
    () => api.nebulaNotify(constellationId, nebulaId, level),
    show,
  );
