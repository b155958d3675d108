import { SmallPrint } from "../../../foundation/rows/Section";
import { DEVELOPER_TERMS_URL } from "../basics/addresses";

/** Below the form that makes `what`. */
export const DeveloperTerms = ({ what }: { what: string }) => (
  <SmallPrint>
    By making a {what} you agree to the{" "}
    <a href={DEVELOPER_TERMS_URL} target="_blank" rel="noreferrer">
      Nimbro Developer Terms
    </a>
    .
  </SmallPrint>
);
