import { oneOf } from "../shape";

/** Those to whom people may show a part of their profile. */
export const AUDIENCES = ["everyone", "friends", "only_me"] as const;
export type Audience = (typeof AUDIENCES)[number];

export const audience = oneOf(...AUDIENCES);
