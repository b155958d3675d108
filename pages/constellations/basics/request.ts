// How the page words what it asks of the server about constellations. Each part has a client of its own.
import { requestAs } from "../../../bridge/answers";
import type { ProxyMethod } from "../../../bridge/records/ProxyRequest";
import type { Reader } from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";

export const ask = <Data>(read: Reader<Data>, method: ProxyMethod, path = "", body?: object) =>
  requestAs(read, nimbro.constellations.request, method, `/constellations${path}`, body);

/** As a form writes it. The host lets no "*" through. */
export function queryOf(fields: Record<string, string | null | undefined>): string {
  const set = Object.entries(fields).filter((field): field is [string, string] => !!field[1]);
  const query = new URLSearchParams(set).toString().replaceAll("*", "%2A");
  return query && `?${query}`;
}

export const nebulaPath = (id: string, nebulaId: string) => `/${id}/nebulas/${nebulaId}`;
