// What is asked of the web build's bridge when an outside app wants to let somebody sign in.
import { readAs } from "../../../../bridge/answers";
import { readOrigin } from "../../../../bridge/origin";
import { type ApiResult, REFUSED } from "../../../../bridge/records/ApiResult";
import {
  flag,
  id,
  listOf,
  optional,
  or,
  type Reader,
  shape,
  text,
  when,
  wholeText,
} from "../../../../bridge/shape";
import type { ConsentChoice, ConsentOperations } from "../../../foundation/bridge";
import { web } from "../../../foundation/platform";

export interface OutsideApp {
  name: string;
  /** From Nimbro's own makers. */
  firstParty: boolean;
  /** A name or a web address. */
  madeBy?: string;
  privacyUrl?: string;
  termsUrl?: string;
}

export interface ConsentRequest {
  app: OutsideApp;
  /** Of these, "roles" and "email" are a person's choice. */
  scopes: string[];
  /** Those whose roles the app may see; `picked` is how it begins. */
  constellations: { id: string; name: string; picked: boolean }[];
  allowedBefore: boolean;
}

const webAddress = when<string>((value) => typeof value === "string" && readOrigin(value) !== null);

const consentRequest = shape<ConsentRequest>({
  app: shape<OutsideApp>({
    name: text,
    firstParty: or(flag, false),
    madeBy: optional(text),
    privacyUrl: optional(webAddress),
    termsUrl: optional(webAddress),
  }),
  scopes: listOf(text),
  constellations: listOf(shape({ id, name: text, picked: or(flag, false) })),
  allowedBefore: or(flag, false),
});

const wayBack = shape<{ redirect: string }>({ redirect: wholeText });

const ask = <Data>(
  read: Reader<Data>,
  call: (oauth: ConsentOperations) => Promise<ApiResult<unknown>>,
): Promise<ApiResult<Data>> =>
  readAs(read, web?.oauth ? call(web.oauth) : Promise.resolve(REFUSED));

export const askRequest = (query: string) => ask(consentRequest, (oauth) => oauth.request(query));

export const approve = (query: string, choice: ConsentChoice) =>
  ask(wayBack, (oauth) => oauth.approve(query, choice));

export const deny = (query: string) => ask(wayBack, (oauth) => oauth.deny(query));

const SCRIPTED = ["javascript:", "data:", "blob:"];

/** The address as the browser would read it. Null where it would run here what the app wrote. */
export function safeWayBack(redirect: string): URL | null {
  if (!URL.canParse(redirect, location.href)) return null;
  const address = new URL(redirect, location.href);
  return SCRIPTED.includes(address.protocol) ? null : address;
}
