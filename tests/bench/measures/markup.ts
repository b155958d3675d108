// The longest message there can be, written to be slow to parse. It needs no page: the parser is a
// plain function, and this process runs it on the same engine.
import { PARSE_MAX, parseFormatted } from "../../../pages/foundation/text/grammar/blocks";
import { worstMarkup } from "../../pages/worstMarkup";
import { type Measure, repeat } from "../measure";

function timeToParse(body: string): number {
  const startedAt = performance.now();
  parseFormatted(body);
  return performance.now() - startedAt;
}

export const measure: Measure = async () => {
  const bodies = Object.values(worstMarkup(PARSE_MAX));
  const each = await repeat(async () => bodies.map(timeToParse));
  return [
    {
      what: "parsing 8,000 characters of the worst markup",
      unit: "ms",
      samples: each((times) => Math.max(...times)),
      budget: { median: 5 },
    },
  ];
};
