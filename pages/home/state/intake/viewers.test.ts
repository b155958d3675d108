import { expect, test } from "vitest";
import type { User } from "../../../../bridge/records/User";
import { host, settle } from "../../../../tests/pages/host";
import { NOW, ok, openMainScreen } from "../../../../tests/pages/mainScreen";
import { aFriend, aUser } from "../../../../tests/records";
import { useMyBroadcast } from "../../../calls/basics/myBroadcast";
import { dismissToast, useToast } from "../../../foundation/toast";
import { useSocial } from "../../../people/basics/social";

const person = (displayName: string) => aFriend({ id: displayName, displayName });
const [ana, kai, theo] = [person("Ana"), person("Kai"), person("Theo")] as const;

const onAir = (viewers: number) => ({
  userId: aUser().id,
  title: null,
  viewers,
  startedAt: NOW,
  notified: true,
});

test("a toast tells of each friend who has dropped in, once", async () => {
  await openMainScreen();
  const startLive = () =>
    useMyBroadcast.setState({ status: "live", broadcast: onAir(0), startedAt: 0 }, true);
  const toldOf = async (...viewers: User[]) => {
    dismissToast();
    host.answers("broadcasts.mine", ok({ viewers }));
    await settle(() => useSocial.setState({ broadcasts: [onAir(viewers.length)] }));
    return useToast.getState().toast;
  };

  await settle(startLive);
  expect(await toldOf(ana)).toBe("Ana started watching your broadcast");
  expect(await toldOf(ana, kai, theo)).toBe("2 friends started watching your broadcast");
  expect(await toldOf(kai)).toBeNull();
  // Somebody has gone while the last answer was on its way.
  const answerLate = host.holds("broadcasts.mine");
  await settle(() => useSocial.setState({ broadcasts: [onAir(2)] }));
  expect(await toldOf(kai)).toBeNull();
  await answerLate(ok({ viewers: [kai, theo] }));
  expect(useToast.getState().toast).toBeNull();

  await settle(() => useMyBroadcast.setState({ status: "idle" }, true));
  expect(await toldOf()).toBeNull();
  await settle(startLive);
  expect(await toldOf(kai, theo)).toBe("2 friends started watching your broadcast");
});
