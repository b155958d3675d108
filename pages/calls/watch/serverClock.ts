/** An estimate of the time on the server's clock, in milliseconds since 1970. */
export function createServerClock() {
  // How far it is ahead of this page's own, which nobody can set back.
  let [least, most] = [-Infinity, Infinity];
  let offset = performance.timeOrigin;
  return {
    /** A time that has just come; with an answer, also when it was asked for, by `performance.now()`. */
    note(serverNow: number, askedAt?: number): void {
      // It was written down before now. What was long on its way says little, and so changes nothing.
      least = Math.max(least, serverNow - performance.now());
      most = Math.max(most, least);
      if (askedAt !== undefined) {
        most = Math.min(most, serverNow - askedAt);
        least = Math.min(least, most);
      }
      offset = most === Infinity ? least : (least + most) / 2;
    },
    now: () => performance.now() + offset,
  };
}
