import type { MyStatus } from "../../../../bridge/records/MyStatus";
import { session, sessionStore } from "../../../foundation/answers/session";

export interface MyAccount {
  myStatus: MyStatus;
  /** The family manages this account. It can change while one is signed in. */
  restricted: boolean;
}

export const useMyAccount = sessionStore<MyAccount>(() => ({
  myStatus: { status: "online", statusText: null },
  restricted: session()?.user.restricted === true,
}));
