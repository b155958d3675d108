// The list as it is drawn: categories, each with its nebulas.
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../../basics/details";
import { hasNews } from "../../basics/lists/notify";
import type { Rows } from "../../basics/nebulas/order";

export interface Section {
  /** Null for the nebulas above the first category. */
  categoryId: string | null;
  /** What is hidden, where it is folded. */
  hint: string | null;
  /** The ids of the nebulas that show. */
  shown: string[];
}

interface Look {
  nebulas: readonly Nebula[];
  me: Detail["me"];
  folded: readonly string[];
  openId: string | undefined;
  /** The ids of the nebulas in whose voice somebody is. */
  lively: readonly string[];
}

/** A folded category still shows the nebula that is open, and those in which people talk. */
export function sectionsOf(rows: Rows, look: Look): Section[] {
  const { nebulas, me, folded, openId, lively } = look;
  const byId = new Map(nebulas.map((nebula) => [nebula.id, nebula]));
  const sections: { categoryId: string | null; inside: Nebula[] }[] = [];
  for (const { kind, id } of rows) {
    const nebula = byId.get(id);
    if (kind === "cat") sections.push({ categoryId: id, inside: [] });
    else if (nebula) {
      if (sections.length === 0) sections.push({ categoryId: null, inside: [] });
      sections.at(-1)?.inside.push(nebula);
    }
  }
  return sections.map(({ categoryId, inside }) => {
    const ids = inside.map(({ id }) => id);
    if (!categoryId || !folded.includes(categoryId)) return { categoryId, hint: null, shown: ids };
    const news = inside.filter((nebula) => hasNews(nebula, { me }, openId)).length;
    return {
      categoryId,
      hint: news > 0 ? `• ${news} with news` : "folded",
      shown: ids.filter((id) => id === openId || lively.includes(id)),
    };
  });
}
