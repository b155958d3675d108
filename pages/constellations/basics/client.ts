// What the page asks of the server about constellations. None of it throws.
import { requestAs } from "../../../bridge/answers";
import { constellationCards } from "../../../bridge/records/constellations/ConstellationCard";
import {
  type ConstellationDetail,
  constellationDetail,
} from "../../../bridge/records/constellations/ConstellationDetail";
import {
  type NebulaNews,
  type NebulaPin,
  type NotifyLevel,
  nebulaNews,
  nebulaPin,
} from "../../../bridge/records/constellations/Nebula";
import type { ProxyMethod } from "../../../bridge/records/ProxyRequest";
import { evenEmpty, listOf, nothing, type Reader, shape } from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";

/** Every category and every nebula, each once, in their order. */
export interface SidebarLayout {
  categories: string[];
  /** The loose ones first. */
  nebulas: { id: string; categoryId: string | null }[];
}

interface Joined {
  /** It takes requests, and this has become one. */
  requested: boolean;
}

const fresh = shape<{ constellation: ConstellationDetail }>({ constellation: constellationDetail });
const pins = shape<{ pins: NebulaPin[] }>({ pins: listOf(nebulaPin) });
const news = shape<{ news: NebulaNews[] }>({ news: listOf(nebulaNews) });
const joined = evenEmpty(shape<Joined>({ requested: Boolean }));

const ask = <Data>(read: Reader<Data>, method: ProxyMethod, path = "", body?: object) =>
  requestAs(read, nimbro.constellations.request, method, `/constellations${path}`, body);

const nebulaPath = (id: string, nebulaId: string) => `/${id}/nebulas/${nebulaId}`;

export const api = {
  /** The constellations that I am in. */
  dashboard: () => ask(constellationCards, "GET"),
  get: (id: string) => ask(fresh, "GET", `/${id}`),
  join: (id: string) => ask(joined, "POST", `/${id}/join`, {}),
  leave: (id: string) => ask(nothing, "POST", `/${id}/leave`),
  readAll: (id: string) => ask(nothing, "POST", `/${id}/read`),
  layout: (id: string, layout: SidebarLayout) => ask(fresh, "PUT", `/${id}/layout`, layout),

  news: () => ask(news, "GET", "/news"),
  pins: () => ask(pins, "GET", "/pins"),
  /** Both answer the whole new list. */
  pin: (id: string, nebulaId: string) => ask(pins, "PUT", `${nebulaPath(id, nebulaId)}/pin`),
  unpin: (id: string, nebulaId: string) => ask(pins, "DELETE", `${nebulaPath(id, nebulaId)}/pin`),
  /** Null follows the constellation. */
  nebulaNotify: (id: string, nebulaId: string, level: NotifyLevel | null) =>
    ask(nothing, "PUT", `${nebulaPath(id, nebulaId)}/notify`, { level }),
};
