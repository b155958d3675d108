import { refreshAccountDetails, useAccountDetails } from "../../people/basics/accountDetails";

/** My address while it waits to be confirmed, and a way to ask anew at once. */
export function useUnconfirmedEmail() {
  const details = useAccountDetails();
  // A server that says nothing of it asks for nothing.
  const email = details?.emailVerified === false ? details.email : null;
  return [email, refreshAccountDetails] as const;
}
