import type { Route } from "../http/route";

/** The account: e-mail, password, devices, deletion. */
export const account: Route[] = [];
