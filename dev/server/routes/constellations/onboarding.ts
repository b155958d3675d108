import type { Route } from "../../http/route";

/** What newcomers are asked. */
export const onboarding: Route[] = [];
