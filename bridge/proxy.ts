import { ask, shaped } from "./operation";
import type { ProxyMethod, ProxyRequest } from "./records/ProxyRequest";
import { anything } from "./shape";

/**
 * The `request` of a group with many paths on the server. Whoever calls it reads the data, with
 * `readAs`. A missing body crosses as null.
 */
export const proxy = <Method = ProxyMethod>() =>
  shaped(ask<ProxyRequest<Method>, unknown>(anything), (method, path, body) => [
    method,
    path,
    body ?? null,
  ]);
