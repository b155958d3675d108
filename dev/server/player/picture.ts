/** Draws a pond at dusk as it is at a second of the video: the same for everybody who watches. */
export function createPicture(canvas: HTMLCanvasElement) {
  const { width, height } = canvas;
  const shore = height * 0.72;

  function layer(wide: number, tall: number, paint: (to: CanvasRenderingContext2D) => void) {
    const own = Object.assign(document.createElement("canvas"), { width: wide, height: tall });
    const to = own.getContext("2d");
    if (to) paint(to);
    return own;
  }

  function fade(gradient: CanvasGradient, ...colours: string[]): CanvasGradient {
    for (const [index, colour] of colours.entries())
      gradient.addColorStop(index / (colours.length - 1), colour);
    return gradient;
  }

  function hill(to: CanvasRenderingContext2D, colour: string, tall: number, phase: number): void {
    to.fillStyle = colour;
    to.beginPath();
    to.moveTo(0, shore);
    for (let x = 0; x <= width; x += 8) {
      const rise = 1 + 0.5 * Math.sin(x / 130 + phase) + 0.25 * Math.sin(x / 47 + phase * 3);
      to.lineTo(x, shore - tall * rise);
    }
    to.lineTo(width, shore);
    to.fill();
  }

  const still = layer(width, height, (to) => {
    const sky = to.createLinearGradient(0, 0, 0, shore);
    to.fillStyle = fade(sky, "#191a3a", "#3b2f5c", "#8a4a68", "#e08a5c", "#f7c27c");
    to.fillRect(0, 0, width, shore);
    hill(to, "#6b3f62", 62, 1);
    hill(to, "#40305a", 38, 4);
    hill(to, "#241f42", 16, 7);
    const water = to.createLinearGradient(0, shore, 0, height);
    to.fillStyle = fade(water, "#c9785c", "#5a3a62", "#1b1a38");
    to.fillRect(0, shore, width, height - shore);
  });

  const glow = layer(64, 64, (to) => {
    const light = to.createRadialGradient(32, 32, 0, 32, 32, 32);
    to.fillStyle = fade(light, "#fffbe0", "#ffd97a88", "#ffb84d22", "#ffb84d00");
    to.fillRect(0, 0, 64, 64);
  });

  return function draw(second: number): void {
    const to = canvas.getContext("2d");
    if (!to) return;
    to.drawImage(still, 0, 0);

    to.fillStyle = "#ffe0a826";
    for (let line = 0; line < 12; line += 1) {
      const wide = 60 + 130 * (1 + Math.sin(second * 0.7 + line * 2));
      const x = width / 2 + 40 * Math.sin(second * 0.3 + line) - wide / 2;
      to.fillRect(x, shore + 8 + line * 11, wide, 2);
    }

    for (let fly = 0; fly < 26; fly += 1) {
      const x = width * ((fly * 0.381) % 1) + 46 * Math.sin(second * 0.31 + fly * 1.7);
      const y = height * (0.5 + 0.44 * ((fly * 0.618) % 1)) + 24 * Math.cos(second * 0.43 + fly);
      const size = 20 + 26 * ((fly * 0.27) % 1);
      to.globalAlpha = 0.25 + 0.75 * Math.sin(second * 0.9 + fly * 2.3) ** 2;
      to.drawImage(glow, x - size / 2, y - size / 2, size, size);
    }
    to.globalAlpha = 1;
  };
}
