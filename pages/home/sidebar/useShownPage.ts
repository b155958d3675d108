import { type Place, usePlace } from "../state/place";
import { useOpenChatId } from "../useOpenChatId";

/** None while a chat or a broadcast is in its place. */
export function useShownPage(): Place["page"] | null {
  const page = usePlace(({ page, broadcast }) => (broadcast ? null : page));
  return useOpenChatId() === null ? page : null;
}
