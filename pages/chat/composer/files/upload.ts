import { type ApiResult, REFUSED } from "../../../../bridge/records/ApiResult";
import type { Attachment, VoiceInfo } from "../../../../bridge/records/Attachment";
import { nimbro } from "../../../foundation/bridge";

type Upload = [conversationId: string, data: ArrayBuffer, name: string, voice?: VoiceInfo];

/** Even a call that throws ends as a failure: nothing may be left uploading for ever. */
export const upload = (...what: Upload): Promise<ApiResult<Attachment>> =>
  nimbro.conversations.upload(...what).catch(() => REFUSED);
