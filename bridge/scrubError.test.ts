import { expect, test } from "vitest";
import { scrubError } from "./scrubError";

const DIGEST = "da39a3ee5e6b4b0d3255bfef95601890afd80709";

test.each([
  [`0A1B2C3D-0000-4000-8000-00000000000b ${DIGEST}`, "<id> <token>"],
  ["to <Ada.L+x@mail.Example.org>.", "to <<email>>."],
  ["a@b.org_c@d.org x@y@z.org", "<email><email> x@<email>"],
  ["react@19.3.1 ada@localhost", "react@19.3.1 ada@localhost"],
  [`Bearer \n${DIGEST}, Bearer short`, "<token>, Bearer short"],
  [`${"x".repeat(31)} ${"-_".repeat(16)}`, `${"x".repeat(31)} <token>`],
  ["123456 12345 v123456 123456px", "<number> 12345 v123456 123456px"],
  ["C:\\USERS\\ada\\a.txt /home/bo /homes/cy", "C:\\USERS\\<user>\\a.txt /home/<user> /homes/cy"],
  ["/in?a=1&Code=x/y&b=2 ?key=k&monkey=m", "/in?a=1?<hidden>&b=2 ?<hidden>&monkey=m"],
])("%j becomes %j", (text, scrubbed) => {
  expect(scrubError(text, 300)).toBe(scrubbed);
});

test("the cut leaves no half of a secret", () => {
  expect(scrubError(`${DIGEST} and more`, 11)).toBe("<token> and");
});

// A pattern whose cost grows with the square needs many minutes for one of these.
test.each(["a", "1", "a.", "a@", " "])(
  "a megabyte of %j passes at once",
  { timeout: 30_000 },
  (piece) => {
    const flood = piece.repeat(2 ** 20 / piece.length);
    for (const before of ["", "a@", "Bearer"]) {
      expect(scrubError(`${before}${flood}!`, 300).length).toBeLessThanOrEqual(300);
    }
  },
);
