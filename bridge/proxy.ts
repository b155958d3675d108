import { ask, shaped } from "./operation";
import type { ProxyMethod, ProxyRequest } from "./records/ProxyRequest";

/** The `request` of a group with many paths on the server. A missing body crosses as null. */
export const proxy = <Method = ProxyMethod>() =>
  shaped(ask<ProxyRequest<Method>, unknown>(), (method, path, body) => [
    method,
    path,
    body ?? null,
  ]);
