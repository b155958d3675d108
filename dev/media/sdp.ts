const SECTIONS = /(?=^m=)/m;

const inEachSection = (sdp: string, change: (section: string) => string) =>
  sdp.split(SECTIONS).map(change).join("");

const nameIn = (section: string) => /^a=mid:(\S+)/m.exec(section)?.[1] ?? "";

/**
 * Pictures are offered in several sizes, smallest first. The second is kept: of a camera's three the
 * one that fits a tile and spares a busy machine, of a screen's two the full one. Camera and screen
 * call theirs by the same names, so each name gets that of its section in front.
 */
export const withOneSize = (offer: string) =>
  inEachSection(offer, (section) => {
    const [least, second] = /^a=simulcast:send (\S+)/m.exec(section)?.[1]?.split(";") ?? [];
    const kept = second ?? least;
    if (!kept) return section;
    const name = `${nameIn(section)}-${kept}`;
    return section
      .replace(/^a=rid:(\S+) send.*\r?\n/gm, (line, rid) =>
        rid === kept ? line.replace(rid, name) : "",
      )
      .replace(/^a=simulcast:send .*$/m, `a=simulcast:send ${name}`);
  });

/**
 * The answer to such an offer, with the names that the client knows. It has to have its packets say
 * their size, though nobody asks them.
 */
export function withOwnNames(answer: string, offer: string): string {
  const extension = /^a=extmap:\S+ \S+:rtp-stream-id\r?\n/m.exec(offer)?.[0] ?? "";
  return inEachSection(answer, (section) =>
    section
      .replace(/^(a=rid:|a=simulcast:recv )\S*?-/gm, "$1")
      .replace(/^a=simulcast:/m, `${extension}a=simulcast:`),
  );
}

/** A section at rest stays part of the connection; port 0 would end it for good. */
export const withRestingSections = (sdp: string) => sdp.replace(/^m=(audio|video) 0 /gm, "m=$1 9 ");
