import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { keptCopy } from "../../../foundation/answers/keptCopy";

const concerns = ({ type }: AppEvent) => type === "account:changed";

/** The page's one copy of a part of my account. `name` is for trying again when a load fails. */
export const accountCopy = <Data>(name: string, ask: () => Promise<ApiResult<Data>>) =>
  keptCopy({ name, ask, concerns });
