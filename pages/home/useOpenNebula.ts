import { useMyAccount } from "../people/basics/account/myAccount";
import { type OpenNebula, usePlace } from "./state/place";

/** None once the family manages the account. */
export function useOpenNebula(): OpenNebula | null {
  const open = usePlace(({ openNebula }) => openNebula);
  return useMyAccount(({ restricted }) => restricted) ? null : open;
}
