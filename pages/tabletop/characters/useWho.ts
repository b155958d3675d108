import { useShallow } from "zustand/react/shallow";
import { useCf } from "../basics/cf";
import { characterBy } from "../basics/sheets/sheetOf";

/** Who a character is, without the numbers: a hit draws nothing of it anew. */
export const useWho = (id: string) =>
  useCf(
    useShallow(({ t }) => {
      const {
        kind = "pc",
        name = "",
        ownerId = null,
        portraitFileId = null,
        ddbUrl = null,
      } = characterBy(t, id) ?? {};
      return { id, kind, name, ownerId, portraitFileId, ddbUrl };
    }),
  );
