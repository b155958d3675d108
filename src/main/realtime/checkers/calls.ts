import { CALL_MEMBERS_MAX, type Call, call, callMember } from "../../../../bridge/records/Call";
import type { CallEvent } from "../../../../bridge/records/events/calls";
import { namedUser } from "../../../../bridge/records/User";
import { listOf, orNull, shape } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

const toldCall = shape<Call>({ ...call.fields, members: listOf(callMember, CALL_MEMBERS_MAX) });

export const callCheckers: Checkers<CallEvent> = {
  "call:updated": shape({ call: toldCall, caller: orNull(namedUser) }),
};
