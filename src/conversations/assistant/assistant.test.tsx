import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import * as Updates from "expo-updates";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { alertTitles, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { sessionMessages } from "../../../sample-server/areas/agent/tables";
import { show } from "../../../sample-server/areas/agent/turns";

const business = sampleBusiness();
const BOX = "Message your assistant";
const SESSION = "/api/assistant/session";

beforeEach(() => business.signIn("printer"));

const typed = () => screen.getByLabelText(BOX).props.value;
/** What the printer has asked, as it reached the server. */
const asked = () => business.server.store.list(sessionMessages, { staffId: "printer" }).map(({ text }) => text);

async function ask(text: string) {
  await type(BOX, text);
  await tap("Send");
}

test("a first question shows at once, and is answered while the user waits or does something else", async () => {
  const app = await open("/assistant");
  business.faults.set({ delay: 1_000 });
  await tap("Show me the jobs due this week");
  expect(screen.getByText("Show me the jobs due this week")).toBeVisible();
  expect(screen.getByText("Thinking…")).toBeVisible();

  await settle(2_000);
  expect(screen.getByText(/jobs are due in the next seven days/)).toBeVisible();
  expect(screen.getAllByText("Show me the jobs due this week")).toHaveLength(1);
  expect(screen.queryByText("Thinking…")).toBeNull();
  await tap(/JP1047 · Surgery windows, In progress/);
  expect(app.getPathname()).toBe("/jobs/job-1047");
});

test("a question that is half typed holds up the restart into an update", async () => {
  jest.mocked(Updates.checkForUpdateAsync).mockResolvedValueOnce({ isAvailable: true } as never);
  const comeBack = () =>
    act(async () => {
      leaveApp();
      await jest.advanceTimersByTimeAsync(60_000);
      returnToApp();
    });
  await open("/ask");
  await type(BOX, "What can");
  await comeBack();
  expect(Updates.reloadAsync).not.toHaveBeenCalled();
  await type(BOX, "");
  await comeBack();
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
});

describe("a question that gets no answer from the server", () => {
  beforeEach(() => open("/assistant"));

  test("isn't asked twice when it did arrive", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SESSION], times: 1 });
    await ask("What can you do?");
    expect(asked()).toEqual(["What can you do?"]);
    expect([screen.getAllByText("What can you do?").length, typed()]).toEqual([1, ""]);
  });

  test("is looked for before it goes out again", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SESSION] });
    await ask("What can you do?");
    expect(typed()).toBe("What can you do?");
    expect(screen.getByText("Can't reach Zovri. Check your signal and try again.")).toBeVisible();
    business.faults.set();
    await tap("Try again");
    expect([asked(), typed()]).toEqual([["What can you do?"], ""]);
  });

  test("leaves the composer by itself once it is seen to have arrived", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SESSION] });
    await ask("What can you do?");
    business.faults.set();
    await settle(5_000);
    expect([asked(), typed(), screen.queryByText("Try again")]).toEqual([["What can you do?"], "", null]);
  });

  test("stands before what was typed since", async () => {
    business.faults.set({ fail: "drop before saving", paths: [SESSION], delay: 1_000 });
    await ask("What needs me today?");
    await type(BOX, "And who is");
    await settle(5_000);
    expect([asked(), typed()]).toEqual([[], "What needs me today?\nAnd who is"]);
  });

  test("goes out as it was corrected, and not at all when it was deleted", async () => {
    business.faults.set({ fail: "drop before saving", paths: [SESSION] });
    await ask("Order 10 sheets");
    await type(BOX, "Order 100 sheets");
    business.faults.set();
    await tap("Try again");
    expect([asked(), typed()]).toEqual([["Order 100 sheets"], ""]);

    business.faults.set({ fail: "drop before saving", paths: [SESSION] });
    await ask("And 5 rolls");
    await type(BOX, "");
    business.faults.set();
    await tap("Try again");
    expect([asked(), screen.queryByText("Try again")]).toEqual([["Order 100 sheets"], null]);
  });

  test("leaves a correction whole when it did arrive, and says so", async () => {
    business.faults.set({ fail: "drop after saving", paths: [SESSION] });
    await ask("We need 10");
    await type(BOX, "We need 100");
    business.faults.set();
    await tap("Send");
    expect([asked(), typed(), alertTitles()]).toEqual([["We need 10"], "We need 100", ["The first one did go out"]]);
    await tap("Send");
    expect([asked(), typed()]).toEqual([["We need 10", "We need 100"], ""]);
  });
});

test("a question that fails after its screen has closed comes back in the tab, also when that was open all the time", async () => {
  await open("/ask");
  act(() => router.push("/assistant"));
  await settle();
  business.faults.set({ fail: "drop before saving", paths: [SESSION], delay: 1_000 });
  fireEvent.changeText(screen.getAllByLabelText(BOX).at(-1) as never, "What needs me today?");
  fireEvent.press(screen.getAllByLabelText("Send").at(-1) as never);
  await settle();
  act(() => router.back());
  await settle(5_000);
  expect([typed(), screen.getByText("Try again")]).toEqual(["What needs me today?", expect.anything()]);
});

test("a question that fails after its screen has closed is said so, and waits for the next time with what it names", async () => {
  await open("/assistant");
  await type(BOX, "Who prints @patrol");
  await settle();
  await tap("Name Patrol flags and beach signs");
  business.faults.set({ fail: "drop before saving", paths: [SESSION], delay: 1_000 });
  await tap("Send");
  act(() => router.replace("/todos"));
  await settle(5_000);
  expect(alertTitles()).toEqual(["Your message didn't reach Zovri"]);
  business.faults.set();
  await settle(6 * 60_000);
  act(() => router.push("/assistant"));
  await settle();
  await tap("Try again");
  expect(asked()).toEqual(["Who prints [[project:job-1044|Patrol flags and beach signs]]"]);
});

test("whose sign-in the server ends hears that their question didn't get through", async () => {
  await open("/assistant");
  business.faults.set({ refuseTokens: true });
  await ask("What can you do?");
  await settle(1_000);
  expect(alertTitles()).toEqual(["Your message didn't reach Zovri"]);
});

test("words that aren't sent yet are still there for whoever looks something up", async () => {
  await open("/assistant");
  await type(BOX, "Who prints");
  act(() => router.replace("/todos"));
  await settle();
  act(() => router.push("/assistant"));
  await settle();
  expect(screen.getByLabelText(BOX).props.value).toBe("Who prints");
});

test("a question on its way is still seen by whoever leaves and comes back", async () => {
  await open("/assistant");
  business.faults.set({ delay: 3_000, paths: [SESSION] });
  await ask("What can you do?");
  act(() => router.replace("/todos"));
  await settle();
  act(() => router.push("/assistant"));
  await settle();
  expect(screen.getAllByText("What can you do?")).toHaveLength(1);
  await settle(9_000);
  expect([asked(), screen.getAllByText("What can you do?").length]).toEqual([["What can you do?"], 1]);
});

test("a failure of the server's comes in its own words, and the question can be asked again", async () => {
  await open("/assistant");
  business.faults.set({ fail: 429, paths: [SESSION], times: 1 });
  await ask("What can you do?");
  expect(screen.getByText("The sample server was told to fail.")).toBeVisible();
  await tap("Send");
  expect(asked()).toEqual(["What can you do?"]);
  expect(alertTitles()).toEqual([]);
});

test("an assistant that couldn't be opened says why, and opens when that is tried again", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["/api/assistant/session"] });
  await open("/ask");
  await settle(10_000);
  expect(screen.getByText("Couldn't open your assistant.")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.queryByText("Couldn't open your assistant.")).toBeNull();
  expect(screen.getByText(/drew it and knows the colours/)).toBeVisible();
});

test("earlier messages are fetched until there are none", async () => {
  await business.signIn("office");
  await open("/assistant");
  business.faults.set({ fail: 503, paths: [SESSION] });
  await tap("Show earlier");
  expect(screen.getByText("Couldn't load the earlier messages. Try again.")).toBeVisible();
  business.faults.set();
  await type(BOX, "Half a mess");
  await tap("Try again");
  expect(screen.queryByText("Show earlier")).toBeNull();
  expect(typed()).toBe("Half a mess");
});

test("a picked name goes out as a link to its record", async () => {
  await open("/assistant");
  await type(BOX, "Who prints @patrol");
  await settle();
  await tap("Name Patrol flags and beach signs");
  await tap("Send");
  expect(asked()).toEqual(["Who prints [[project:job-1044|Patrol flags and beach signs]]"]);
  expect(screen.getByText("Who prints @Patrol flags and beach signs")).toBeVisible();
});

test("a question from another screen waits in the composer, in place of what stood there", async () => {
  await open("/assistant");
  await type(BOX, "Half a mess");
  await open(`/assistant?ask=${encodeURIComponent("Find “Island Pools”")}`);
  expect([typed(), asked()]).toEqual(["Find “Island Pools”", []]);
});

test("a card whose record can't be read doesn't say that there is none", async () => {
  business.faults.set({ fail: "drop before saving", paths: ["entities:get"] });
  await business.signIn("office");
  await open("/assistant");
  await settle(30_000);
  expect(screen.getAllByText("Couldn't load this")[0]).toBeVisible();
  expect(screen.queryByText("Not found")).toBeNull();
});

test("cards show each record as it is now, and open it", async () => {
  const cards = [
    ["item", "line-1042-1", "Fascia sign"],
    ["company", "company-brightwater", "Brightwater Cafe"],
    ["thread", "thread-colours#2", "Re: Re: Fwd: colours for the lightbox"],
    ["quote", "thread-permit#1", "Council permit"],
    ["file", "file-permit", "Footpath permit.pdf"],
    ["guide", "send-artwork-to-approve#3", "Guide: Send artwork to approve"],
    ["project", "job-gone", "Not found"],
  ] as const;
  const now = Date.now();
  const steps = [show(cards.map(([kind, id]) => ({ kind, id, label: "" })))];
  business.server.store.quietly(({ add }) =>
    add(sessionMessages, { staffId: "office", text: "All of it", at: now, turn: { startsAt: now, steps } }),
  );
  await business.signIn("office");
  const app = await open("/assistant");
  for (const [, , title] of cards) expect(screen.getByRole("button", { name: title })).toBeVisible();
  await tap("Re: Re: Fwd: colours for the lightbox");
  expect(app.getPathname()).toBe("/inbox/thread-colours");
});
