import { EmojiText } from "../../foundation/emoji/EmojiText";
import { FormattedText, type RenderText } from "../../foundation/text/FormattedText";
import { shortBody } from "../../foundation/text/previews";
import { Specimen } from "../Specimen";

const fenced = (tag: string, ...lines: string[]) => [`\`\`\`${tag}`, ...lines, "```"].join("\n");

const BODIES = {
  Marks: [
    "**Tonight at nine**, by the *old pond*. ~~Bring torches~~ ***No torches*** 🌙",
    "Type `/glow` when you arrive. The way: https://example.org/garden/map.",
    "> They only come out once it is properly dark.\n> Give your eyes **ten minutes**.",
    "The ending? ||The keeper was a firefly 🪲 **all along**, who had lit the way home for everybody lost between the old pond and the upper meadow|| and nobody saw ||that|| coming.",
  ].join("\n"),
  Code: [
    "This is how they fall into step:",
    fenced(
      "ts",
      "// Each one nudges its neighbours a little.",
      "export function blink(swarm: Firefly[], nudge = 0.05) {",
      '\treturn swarm.map((one) => ({ ...one, phase: one.phase + nudge, mood: "bright", lit: true }));',
      "}",
    ),
    fenced("html", '<a href="/garden" data-glow="on">Come in</a> <!-- after dusk -->'),
    fenced("toml", "[garden]", "fireflies = 120", "lanterns = off"),
    fenced("", "No tag, no colours."),
  ].join("\n"),
};

const PREVIEWED = [
  "**Bold** and ||hidden||",
  fenced("py", "", "print('hello')", "print('again')"),
  "📊 Poll: Pizza tonight?\nYes\nNo",
];

const withEmoji: RenderText = (text) => <EmojiText text={text} />;

export function Section() {
  return (
    <>
      {Object.entries(BODIES).map(([title, body]) => (
        <Specimen key={title} title={title} column>
          <div style={{ whiteSpace: "pre-wrap", overflowWrap: "anywhere" }}>
            <FormattedText text={body} renderText={withEmoji} />
          </div>
        </Specimen>
      ))}
      <Specimen title="Previews" column>
        {PREVIEWED.map((body) => (
          <p key={body}>
            <EmojiText text={shortBody(body)} />
          </p>
        ))}
      </Specimen>
    </>
  );
}
