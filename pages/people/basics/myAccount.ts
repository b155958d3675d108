import { create } from "zustand";
import type { MyStatus } from "../../../bridge/records/MyStatus";

export interface MyAccount {
  myStatus: MyStatus;
  /** The family manages this account. It can change while one is signed in. */
  restricted: boolean;
}

export const useMyAccount = create<MyAccount>(() => ({
  myStatus: { status: "online", statusText: null },
  restricted: false,
}));
