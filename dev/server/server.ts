// Stands in for the Nimbro server: `world/` is what it knows, `routes/` what it answers, `http/` and
// `realtime.ts` how the app reaches it. Each subject brings the controls that tests steer it with;
// `acts/` lists what people without a window can be made to do.
import { actsIn } from "./acts/all";
import { listen } from "./http/listener";
import { createRouter } from "./http/router";
import { createTraffic } from "./http/traffic";
import { createRealtime } from "./realtime";
import { routes } from "./routes/all";
import { closeMedia } from "./world/calls/room";
import { mailControls } from "./world/mail";
import { peopleControls } from "./world/people";
import { qrControls } from "./world/qr";
import { serviceControls } from "./world/service";
import { sessionControls } from "./world/sessions";
import { signUpControls } from "./world/signUp";
import { twoStepControls } from "./world/twoStep";
import { createWorld } from "./world/world";

/** Starts an empty server on this machine. Port 0 takes any free one. */
export async function startServer({ port = 0 } = {}) {
  const world = createWorld();
  const traffic = createTraffic(createRouter(routes, world));
  const realtime = createRealtime(world);
  const listener = await listen(port, traffic.serve, realtime.attach);

  return {
    ...listener,
    ...traffic.controls,
    ...realtime.controls,
    ...serviceControls(world),
    ...peopleControls(world),
    ...sessionControls(world),
    ...mailControls(world),
    ...twoStepControls(world),
    ...qrControls(world),
    ...signUpControls(world),
    ...actsIn(world),

    async close(): Promise<void> {
      await Promise.all([listener.close(), closeMedia(world)]);
      world.clock.stop();
    },
  };
}

export type Server = Awaited<ReturnType<typeof startServer>>;
