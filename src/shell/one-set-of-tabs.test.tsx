import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import * as Updates from "expo-updates";
import { setBottomBar } from "@/app-frame/menu/bottom-bar";
import { openAddress, openInstead, openScreen } from "@/app-frame/opening/open-screen";
import { redirectSystemPath } from "@/app-frame/opening/outside-links";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { tapNotification } from "@/testing/phone/notifications";
import { roomScanner } from "@/testing/phone/room-scanner";
import { webPages } from "@/testing/phone/web-view";
import { alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { vehicles } from "../../sample-server/areas/venue-site/vehicles";
import type { FaultSettings } from "../../sample-server/engine/faults";

const business = sampleBusiness();

beforeEach(() => {
  setBottomBar(["jobs", "search", "assistant"]);
  return business.signIn("owner");
});

const go = async (way: () => unknown) => {
  await act(async () => void way());
  await settle();
};

let taps = 0;
const followNotification = (href: string) => tapNotification(`alert-${++taps}`, { href });

/** The router is given nothing to open by itself. */
const followLink = (path: string) => expect(redirectSystemPath({ path, initial: false })).toBeNull();

const SEARCH = "Job number, name or customer";

test.each<[string, () => unknown]>([
  ["an address in the app", () => openAddress("/jobs")],
  ["one in place of a screen", () => openInstead("/jobs")],
  ["a notification", () => followNotification("/app/jobs")],
])("%s leads back down to the tab that is there, with what was looked up", async (_way, leads) => {
  const app = await open("/jobs");
  await type(SEARCH, "cafe");
  for (const path of ["/activity", "/notifications"] as const) await go(() => openScreen(path));
  await go(leads);
  expect([app.getPathname(), router.canDismiss()]).toEqual(["/jobs", false]);
  expect(screen.getByLabelText(SEARCH).props.value).toBe("cafe");

  await go(() => openAddress("/more"));
  expect([app.getPathname(), router.canDismiss()]).toEqual(["/more", false]);
});

test("a tab comes in place of a screen that was opened without any", async () => {
  const app = await open("/guides");
  await go(() => openAddress("/jobs"));
  expect([app.getPathname(), router.canGoBack()]).toEqual(["/jobs", true]);
  await go(() => openAddress("/"));
  expect([app.getPathname(), router.canGoBack()]).toEqual(["/", false]);
});

describe("over a half-typed line,", () => {
  const typed = () => screen.getByLabelText("What is it?").props.value;

  async function openTyped() {
    const app = await open("/");
    await go(() => openScreen("/jobs/line", { id: "line-1042-3" }));
    await type("What is it?", "Door vinyl, frosted");
    return app;
  }

  test.each<[string, () => unknown, string]>([
    ["a link that leads Home", () => followLink("zovri://app/"), "/"],
    ["a link to what the app doesn't know", () => followLink("zovri://app/xero-settings"), "/"],
    ["a notification about a tab", () => followNotification("/app/jobs"), "/jobs"],
  ])("%s asks first", async (_way, leads, leadsTo) => {
    const app = await openTyped();
    await go(leads);
    expect([alertTitles(), typed()]).toEqual([["Leave without saving?"], "Door vinyl, frosted"]);
    user.answers = ["Leave it"];
    await go(leads);
    expect([app.getPathname(), router.canDismiss()]).toEqual([leadsTo, false]);
  });

  test("the way down from other screens stops there, and asks once for each", async () => {
    const app = await openTyped();
    await go(() => openScreen("/jobs/line", { id: "line-1042-5" }));
    await type("What is it?", "Sandwich board");
    await go(() => openScreen("/jobs/[id]", { id: "job-1045" }));
    await go(() => followLink("zovri://app/"));
    expect([alertTitles(), typed()]).toEqual([["Leave without saving?"], "Sandwich board"]);

    user.answers = ["Leave it"];
    await go(() => followLink("zovri://app/"));
    expect([alertTitles().length, app.getPathname(), router.canDismiss()]).toEqual([3, "/", false]);
  });

  describe("what leads to a tab while that is being saved", () => {
    async function leadOnWhileSaving(faults?: FaultSettings) {
      business.faults.set({ delay: 2000, slow: ["entities:update"], paths: ["entities:update"], ...faults });
      await tap("Save");
      await go(() => followNotification("/app/jobs"));
    }

    test("goes there after that", async () => {
      const app = await openTyped();
      await leadOnWhileSaving();
      expect(app.getPathname()).toBe("/jobs/line");
      await settle(5000);
      expect([app.getPathname(), router.canDismiss(), alertTitles()]).toEqual(["/jobs", false, []]);
    });

    test("asks once it couldn't be saved", async () => {
      const app = await openTyped();
      await leadOnWhileSaving({ fail: 500 });
      await settle(5000);
      expect(alertTitles()).toEqual(["That didn't save", "Leave without saving?"]);
      expect([app.getPathname(), typed()]).toEqual(["/jobs/line", "Door vinyl, frosted"]);
    });

    test("doesn't go past what was opened since", async () => {
      const app = await openTyped();
      await leadOnWhileSaving();
      await go(() => followNotification("/app/jobs/job-1045"));
      await settle(5000);
      expect(app.getPathname()).toBe("/jobs/job-1045");
      await go(() => router.back());
      expect([app.getPathname(), alertTitles()]).toEqual(["/", []]);
    });

    test("leaves a call below on, and the saved line closed, for whoever stays", async () => {
      const app = await open("/");
      await go(() => openScreen("/call-zovri"));
      await act(() => webPages[0]?.load());
      await go(() => openScreen("/jobs/line", { id: "line-1042-3" }));
      await type("What is it?", "Door vinyl, frosted");
      await leadOnWhileSaving();
      await settle(5000);
      expect([alertTitles(), app.getPathname(), webPages.length]).toEqual([["End this call?"], "/call-zovri", 1]);
    });
  });

  test("a link to another line opens that over it", async () => {
    await openTyped();
    await go(() => followLink("zovri://app/jobs/line?id=line-1042-5"));
    expect(typed()).toBe("A-frame");
    await go(() => router.back());
    expect([typed(), alertTitles()]).toEqual(["Door vinyl, frosted", []]);
  });

  test("the return of a sign-in that is done already changes nothing", async () => {
    await openTyped();
    await go(() => followLink("zovri://oauth?code=code-1&state=state-1"));
    expect([typed(), alertTitles()]).toEqual(["Door vinyl, frosted", []]);
  });

  test("an update waits, also when a notification would have opened a tab", async () => {
    jest.mocked(Updates.checkForUpdateAsync).mockResolvedValue({ isAvailable: true } as never);
    const comeBack = async () => {
      // What leads there still counts as under way for a moment.
      await settle(1_000);
      act(leaveApp);
      await settle(60_000);
      act(returnToApp);
      await settle(1_000);
    };
    await openTyped();
    await go(() => followNotification("/app/jobs"));
    await comeBack();
    expect([typed(), jest.mocked(Updates.reloadAsync).mock.calls.length]).toEqual(["Door vinyl, frosted", 0]);

    user.answers = ["Leave it"];
    await go(() => followNotification("/app/jobs"));
    await comeBack();
    expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
  });
});

test("the way down leads past the steps within a form, and asks where something is typed", async () => {
  const app = await open("/");
  await go(() => openScreen("/jobs/copy-lines", { jobId: "job-1050" }));
  await type(SEARCH, "market");
  await tap(/^JP1055/);
  await go(() => followLink("zovri://app/"));
  expect([app.getPathname(), alertTitles()]).toEqual(["/", []]);

  await go(() => openScreen("/contacts/link", { for: "install", jobId: "job-1050" }));
  await tap("Add someone new");
  await type("Name", "Ravi");
  await go(() => followLink("zovri://app/"));
  expect([screen.getByLabelText("Name").props.value, alertTitles()]).toEqual(["Ravi", ["Leave without saving?"]]);
});

test("what leads to a tab while a comment is being posted goes there after that", async () => {
  const app = await open("/");
  await go(() => openScreen("/jobs/comms", { jobId: "job-1042", threadId: "comment-brackets" }));
  await type(/^Reply to/, "Two of them");
  business.faults.set({ delay: 2000, slow: ["comments:post"] });
  await tap("Send");
  await go(() => followNotification("/app/jobs"));
  expect(app.getPathname()).toBe("/jobs/comms");
  await settle(5000);
  expect([app.getPathname(), alertTitles()]).toEqual(["/jobs", []]);
});

test("what leads to a tab past a form whose question waits for it shows that, and goes on after the answer", async () => {
  const app = await open("/");
  await go(() => openScreen("/vans/edit", { id: "vehicle-hire" }));
  await type("Notes", "Bring the ladder");
  business.colleague(({ patch }) => patch(vehicles, "vehicle-hire", { notes: "Gate code 4711" }));
  business.faults.set({ delay: 2000, slow: ["venueSite:vehicles"] });
  await tap("Save");
  await go(() => openScreen("/jobs/[id]", { id: "job-1045" }));
  await settle(5000);
  expect([app.getPathname(), alertTitles()]).toEqual(["/jobs/job-1045", []]);

  user.answers = ["Save mine"];
  await go(() => followNotification("/app/jobs"));
  await settle(5000);
  expect([app.getPathname(), alertTitles()]).toEqual(["/jobs", ["This has changed meanwhile"]]);
  expect(business.server.store.find(vehicles, "vehicle-hire")?.notes).toBe("Bring the ladder");
});

test.each([
  [
    "a job's talk",
    "/jobs/comms?jobId=job-1042&threadId=comment-brackets",
    "Reply to the team",
    "jobs/job-1042/comms",
    "jobs/job-1043/comms",
  ],
  ["an e-mail", "/inbox/thr_frosting", "Your reply", "inbox/thr_frosting", "inbox/thread-voicemail"],
  ["a line", "/jobs/line?id=line-1042-3", "What is it?", "items/line-1042-3", "items/line-1042-5"],
])(
  "a notification about %s opens nothing where it is in front, and something else over it",
  async (_what, address, field, same, another) => {
    await open("/");
    await go(() => openAddress(address as "/jobs"));
    await type(field, "Half a");
    const shown = () => screen.queryByLabelText(field)?.props.value;
    await go(() => followNotification(`/app/${same}`));
    expect(shown()).toBe("Half a");
    await go(() => followNotification(`/app/${another}`));
    expect(shown()).not.toBe("Half a");
    await go(() => router.back());
    expect(shown()).toBe("Half a");
  },
);

test.each<[string, (tab: string) => unknown]>([
  ["notification", (tab) => followNotification(`/app/jobs/job-1042/${tab}`)],
  ["link", (tab) => followLink(`zovri://jobs/job-1042?tab=${tab}`)],
])("a %s about the open job shows another tab, and leaves the one that shows", async (_kind, leadTo) => {
  const app = await open("/");
  await go(() => openScreen("/jobs/[id]", { id: "job-1042" }));
  await tap(/^Items/);
  await go(() => leadTo("items"));
  await go(() => router.back());
  expect(app.getPathname()).toBe("/");

  await go(() => openScreen("/jobs/[id]", { id: "job-1042" }));
  // It opens on the tab that was picked last.
  await go(() => leadTo("items"));
  await go(() => router.back());
  expect(app.getPathname()).toBe("/");

  await go(() => openScreen("/jobs/[id]", { id: "job-1042" }));
  await go(() => leadTo("money"));
  expect(screen.getByLabelText(/^Quote \/ invoice, open/)).toBeOnTheScreen();
});

test("a notification about what is in front shows it, where something lies over it", async () => {
  const app = await open("/");
  await go(() => openScreen("/jobs/[id]", { id: "job-1042" }));
  await tap(/^Stage: /);
  expect(screen.getByText("To invoice")).toBeOnTheScreen();
  await go(() => followNotification("/app/jobs/job-1042"));
  expect(screen.queryByText("To invoice")).toBeNull();
  await go(() => router.back());
  expect(app.getPathname()).toBe("/");
});

test("a notification about an order whose id has blanks doesn't open it again", async () => {
  const app = await open("/");
  for (let time = 0; time < 2; time += 1) await go(() => followNotification("/app/purchases/PO%2012"));
  expect(app.getPathname()).toMatch(/^\/purchases\/PO/);
  await go(() => router.back());
  expect(app.getPathname()).toBe("/");
});

test("a voice call ends by a tab's address only once the user says so", async () => {
  const app = await open("/");
  await go(() => openScreen("/call-zovri"));
  await act(() => webPages[0]?.load());
  // The same link again, for whoever has lost sight of it, begins no second one.
  await go(() => followLink("zovri://app/call-zovri"));
  expect(webPages).toHaveLength(1);

  await go(() => openScreen("/jobs/[id]", { id: "job-1042" }));
  await go(() => followNotification("/app/jobs"));
  expect([alertTitles(), app.getPathname(), webPages.length]).toEqual([["End this call?"], "/jobs/job-1042", 1]);
  user.answers = ["End the call"];
  await go(() => followNotification("/app/jobs"));
  expect([app.getPathname(), webPages.length]).toEqual(["/jobs", 0]);
});

test("a room scan is thrown away by a tab's address only once the user says so", async () => {
  const app = await open("/scans/quick");
  await tap("Start a quick scan");
  await tap("Start scanning");
  await go(() => followLink("zovri://app/"));
  expect([alertTitles(), app.getPathname()]).toEqual([["Throw this scan away?"], "/scans/scan"]);
  user.answers = ["Throw away"];
  await go(() => followLink("zovri://app/"));
  expect([app.getPathname(), roomScanner.camera.cancel.mock.calls.length]).toEqual(["/", 1]);
});
