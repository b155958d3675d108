import { call } from "../../../../bridge/records/Call";
import type { CallEvent } from "../../../../bridge/records/events/calls";
import { namedUser } from "../../../../bridge/records/User";
import { orNull, shape } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

export const callCheckers: Checkers<CallEvent> = {
  "call:updated": shape({ call, caller: orNull(namedUser) }),
};
