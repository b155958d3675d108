import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  ConstellationDetail,
  Member,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import { useBusy } from "../../../foundation/answers/useBusy";
import { sendChange } from "../../basics/detailChanges";
import { useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import type { Found, MemberNews } from "./useFound";

interface Act {
  call: Promise<ApiResult<{ constellation: ConstellationDetail }>>;
  /** What it makes of them. */
  news: MemberNews;
}

/**
 * What the staff does with members, one thing at a time. It shows once the server has done it, and a
 * refusal is told. `act` gets the person as they are when its turn has come; `onEnd` hears how it went,
 * if I am still there.
 */
export function useStaffActs(hear: Found["hear"]) {
  const { constellationId } = useHere();
  const [busy, run] = useBusy();
  const take = (member: Member, act: (now: Member) => Act, onEnd: (hasWorked: boolean) => void) => {
    const { id } = member.user;
    return run(async (isWanted) => {
      const answer = await sendChange(constellationId, async ({ detail }) => {
        const { call, news } = act(memberOf(detail?.members ?? [], id) ?? member);
        const result = await call;
        if (result.ok) hear(id, news);
        return result;
      });
      if (isWanted()) onEnd(answer?.ok === true);
    });
  };
  return { busy, take };
}

export type StaffActs = ReturnType<typeof useStaffActs>;
