import type { Route } from "../http/route";

/** Friends, requests, blocks and invite links. */
export const friends: Route[] = [];
