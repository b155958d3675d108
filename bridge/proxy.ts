import { ask, rearranged } from "./operation";
import type { ProxyMethod, ProxyRequest } from "./records/ProxyRequest";

/**
 * The `request` of a group with many paths on the server. The page that calls it reads the data, with
 * `requestAs`. A missing body crosses as null.
 */
export const proxy = <Method = ProxyMethod>() =>
  rearranged(ask<ProxyRequest<Method>, unknown>(), (method, path, body) => [
    method,
    path,
    body ?? null,
  ]);
