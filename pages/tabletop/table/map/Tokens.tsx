import { type CSSProperties, type KeyboardEvent, useId, useMemo } from "react";
import { TOKEN_LAYERS, type Token } from "../../../../bridge/records/tabletop/Token";
import { type PanZoom, useDrawnByView } from "../../basics/map/panZoom";
import { within } from "../../rules/arithmetic";
import { checkRange } from "../../rules/reach";
import type { MapViewInputs } from "./MapViewInputs";
import { TokenGlyph } from "./TokenGlyph";

/** From afar, what is written on tokens grows, until it would cover their neighbours. */
const LARGEST_SIGN = 2;

const layerOf = ({ layer }: Token) => TOKEN_LAYERS.indexOf(layer);

interface Props {
  inputs: MapViewInputs;
  panZoom: PanZoom;
  /** By a game master who doesn't look as players do. */
  seesAll: boolean;
  heldId: string | null;
  heldBars: ReadonlyMap<string, Token["bars"]>;
  onKey: (id: string, event: KeyboardEvent) => void;
}

export function Tokens({ inputs, panZoom, seesAll, heldId, heldBars, onKey }: Props) {
  const { scene, tokens, aim, asPlayer = false, multi = [] } = inputs;
  const { grid } = scene;
  const inOrder = useMemo(
    () =>
      tokens
        .filter(({ layer }) => !asPlayer || layer !== "gm")
        .toSorted((one, other) => layerOf(one) - layerOf(other) || one.z - other.z),
    [tokens, asPlayer],
  );

  const attacker = aim && tokens.find(({ id }) => id === aim.attackerId);
  const isFar = (token: Token) =>
    aim && attacker && token !== attacker && token.layer !== "map"
      ? !checkRange(aim.reach, attacker, token, grid, aim.name).ok
      : false;

  const all = useDrawnByView<SVGGElement>(panZoom, ({ style }, { z }) =>
    style.setProperty("--sign-size", String(within(1, 1 / z, LARGEST_SIGN))),
  );
  const gloss = useId();
  const drawn = inOrder.map((token) => {
    const { id } = token;
    return (
      <TokenGlyph
        key={id}
        token={token}
        bars={heldBars.get(id) ?? token.bars}
        grid={grid}
        is={{
          isSelected: id === inputs.selectedId,
          isTarget: id === inputs.targetId,
          isActive: id === inputs.activeTokenId,
          isPicked: multi.includes(id),
          isSpeaking: inputs.speaking?.has(id) ?? false,
          isFar: isFar(token),
          isHeld: id === heldId,
        }}
        isParty={inputs.isParty(token)}
        seesAll={seesAll}
        canMove={inputs.canMove(token)}
        onKey={onKey}
      />
    );
  });

  return (
    <g ref={all} style={{ "--gloss": `url(#${gloss})` } as CSSProperties}>
      <radialGradient id={gloss} cx="38%" cy="22%" r="80%">
        <stop stopColor="#ffffff" stopOpacity={0.2} />
        <stop offset="55%" stopColor="#ffffff" stopOpacity={0} />
        <stop offset="100%" stopOpacity={0.24} />
      </radialGradient>
      {drawn}
    </g>
  );
}
