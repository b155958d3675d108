/** The world's "no". A request gets it as its answer; a test that acts for somebody gets it thrown. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly word: string,
    message: string,
    /** A sentence for each field of a form that is objected to. */
    readonly fields?: Record<string, string>,
  ) {
    super(message);
  }
}

export const invalid = (message: string) => new Refusal(400, "invalid", message);
export const forbidden = (message: string) => new Refusal(403, "forbidden", message);
export const notFound = (message = "There's nothing here.") =>
  new Refusal(404, "not_found", message);
export const conflict = (message: string) => new Refusal(409, "conflict", message);

export const badField = (field: string, message: string) =>
  new Refusal(400, "invalid", message, { [field]: message });

export function orNotFound<Found>(found: Found | null | undefined, message?: string): Found {
  if (found === null || found === undefined) throw notFound(message);
  return found;
}
