/*
 * Plays an owner and an office user on the AI prices screen against a sample server, and checks
 * the server's own records beside what the screen shows. Each test signs in before it opens the
 * screen. Faults and a colleague's changes are set in between, so the order of steps decides what
 * the screen has read by the time something is saved.
 */
import { fireEvent, screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { priceRules, priceSetting } from "../../../sample-server/areas/ai-prices/rule-tables";

const business = sampleBusiness();
/**
 * Looks in the server's store and not on the screen, so it tells what was really saved; a removed
 * rule comes back as undefined.
 */
const rule = (id: string) => business.server.store.find(priceRules, id);

test("an owner gives a rule another number, and everything else about it stays", async () => {
  await business.signIn("owner");
  await open("/ai-prices");
  await tap(/^Rush jobs · \+25%/);
  await type("By (%)", "1,5");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", "That needs to be a number."]]);
  await type("By (%)", "");
  await tap("Save");
  // Up to here nothing has gone out: "1,5" and an empty number are both stopped before the call.
  expect(business.calls("aiPrices:saveRule")).toEqual([]);

  // The screen read the rule while it was on. The save below sends the rule as a whole, so `on:
  // false` lasts only if the colleague's switch goes along with it.
  business.colleague(({ patch }) => patch(priceRules, "rule-rush", { on: false }));
  await type("By (%)", "27.5");
  business.faults.set({ fail: "drop after saving", paths: ["aiPrices:saveRule"] });
  await tap("Save");
  await settle(1000);
  expect(alerts()).toHaveLength(1);
  expect(rule("rule-rush")).toMatchObject({
    effect: { kind: "percent", value: 27.5 },
    words: "rush|urgent|tomorrow",
    on: false,
  });
  expect(screen.getByLabelText(/^Rush jobs · \+27\.5%/)).toBeVisible();
});

test("switches rest while one is being saved, and a rule is removed once the owner agrees", async () => {
  await business.signIn("owner");
  await open("/ai-prices");
  // With answers a second late, the first `settle` finds the save still under way, and the switch
  // of another rule has to rest too.
  business.faults.set({ delay: 1000 });
  fireEvent(screen.getByLabelText("Use Rush jobs"), "valueChange", false);
  await settle();
  expect(screen.getByLabelText("Use Smallest job")).toBeDisabled();
  await settle(1000);
  expect(screen.getByLabelText("Use Smallest job")).toBeEnabled();
  expect(rule("rule-rush")?.on).toBe(false);
  business.faults.set();

  user.answers = ["Remove"];
  await tap("Remove a rule");
  await tap("Whole fives, round to $5");
  expect(alertTitles()).toEqual(['Remove "Whole fives"?']);
  expect(rule("rule-round")).toBeUndefined();
});

test("a suggestion that was taken is to be looked at when its answer gets lost: a colleague may have said no", async () => {
  await business.signIn("owner");
  await open("/ai-prices");
  business.faults.set({ fail: "drop after saving", paths: ["aiPrices:decideSuggestion"] });
  await tap('Yes: Change "Rush jobs"');
  await settle(5000);
  // That the suggestion is gone from the list doesn't tell which way it was decided, so the user
  // is told instead of the answer passing for a success.
  expect(alerts().at(-1)?.[1]).toMatch(/^It's decided, but no answer came/);
  expect(rule("rule-rush")?.effect.value).toBe(30);
  expect(screen.queryByLabelText('Yes: Change "Rush jobs"')).toBeNull();
});

test("whoever may not change the rules reads them, and finds nothing to tap", async () => {
  await business.signIn("office");
  await open("/ai-prices");
  expect(screen.getByText("Rush jobs · +25%")).toBeVisible();
  expect(screen.getByText('Change "Rush jobs"')).toBeVisible();
  expect(screen.queryAllByRole("switch")).toEqual([]);
  // The screen may well have other buttons, so their labels are checked, not their number.
  for (const button of screen.queryAllByRole("button"))
    expect(button.props.accessibilityLabel).not.toMatch(/Rush|How careful|Remove/);
});

test("a business without it reads what it would do", async () => {
  business.colleague(({ remove }) => remove(priceSetting, "setting"));
  await business.signIn("owner");
  await open("/ai-prices");
  expect(screen.getByText("AI prices isn't on for your business yet")).toBeVisible();
});
