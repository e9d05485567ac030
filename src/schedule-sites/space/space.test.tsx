import { screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { webPages } from "@/testing/phone/web-view";
import { alerts, open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

/**
 * Signs in before opening the route and hands back the first web page, with helpers to speak for
 * it and to read what it heard.
 */
async function openSpace(query = "") {
  await business.signIn("office");
  await open(`/space${query}`);
  const [page] = webPages;
  if (!page) throw new Error("The 3D page isn't on the screen.");
  const say = async (message: unknown) => {
    // Strings go out untouched, so a test can send the bare word "ready" or broken JSON; anything
    // else is turned into JSON first.
    await page.say(typeof message === "string" ? message : JSON.stringify(message));
    await settle();
  };
  // A function rather than a list, so that each call also sees what the page was told since the
  // last one.
  return { page, say, heard: () => page.heard.map((text) => JSON.parse(text)) };
}

/**
 * Looks for an element with this title prop instead of visible text, since the title is given to
 * the navigator and not drawn by the screen itself.
 */
const isTitled = (title: string) => screen.UNSAFE_queryAllByProps({ title }).length > 0;
const isOff = (label: string) => screen.getByLabelText(label).props.accessibilityState.disabled;

test("the page hears what to show, gives the screen its title and gets a new sign-in when it asks", async () => {
  // %C3%A9 is é in percent-encoded UTF-8, so this also checks that the title arrives decoded. The
  // title isn't among the things the page is told to show.
  const { page, say, heard } = await openSpace("?jobId=job-1042&venueId=venue-ellery&title=Caf%C3%A9");
  expect(page.address).toBe("https://zovri.example/mobile/space?theme=light");
  expect(isTitled("Café")).toBe(true);
  await say("ready");
  await say({ title: "The Ellery Hotel", token: "please" });
  expect(isTitled("The Ellery Hotel")).toBe(true);
  // The first message is the sign-in sent on "ready", the second the renewal that the page asked
  // for.
  const [first, renewed] = heard();
  expect(first.show).toEqual({ jobId: "job-1042", venueId: "venue-ellery" });
  expect(renewed.token).not.toBe(first.token);
});

test("a model opens in the AR viewer as a miniature or in its real size, under the screen's title", async () => {
  const { say, heard } = await openSpace();
  // Tapped before the page is ready, so the request is heard twice: at once, and again after the
  // sign-in. The slice below skips the early one.
  await tap("Miniature in AR");
  await say("ready");
  expect(heard().slice(1)).toEqual([
    { show: {}, token: expect.any(String) },
    { ar: { size: "miniature", kind: "glb" } },
  ]);
  // This isn't an answer yet: the miniature button stays busy and the other one stays disabled,
  // and both count as off.
  await say({ ar: "making" });
  expect([isOff("Miniature in AR"), isOff("Real size in AR")]).toEqual([true, true]);
  // The title comes with the model, and must already be the one the viewer gets. The space and the
  // ampersand check that both values are encoded.
  await say({ title: "Hall A & B", ar: { url: "https://files.example/a b.glb" } });
  await tap("Real size in AR");
  // No title this time, so the one from the message before still holds.
  await say({ ar: { url: "https://files.example/a.glb" } });

  // What stands before the # is the viewer's address with its query; what follows are the intent's
  // own settings.
  const intents = jest.mocked(Linking.openURL).mock.calls.map(([link]) => link.split("#"));
  // With the intent scheme a URL has no usable origin, so the scheme is swapped for https before
  // parsing.
  const opened = intents.map(([link = ""]) => new URL(link.replace("intent:", "https:")));
  expect(opened.map(({ origin, pathname }) => origin + pathname)).toEqual(
    Array(2).fill("https://arvr.google.com/scene-viewer/1.0"),
  );
  expect(intents[0]?.[1]).toBe(
    `Intent;scheme=https;package=com.google.android.googlequicksearchbox;action=android.intent.action.VIEW;S.browser_fallback_url=${encodeURIComponent(String(opened[0]))};end;`,
  );
  // The third value tells the sizes apart: "true" for the miniature, "false" for the real size.
  expect(opened.map(({ searchParams }) => [...searchParams.values()])).toEqual([
    ["https://files.example/a b.glb", "ar_preferred", "true", "Hall A & B"],
    ["https://files.example/a.glb", "ar_preferred", "false", "Hall A & B"],
  ]);
});

test("what goes wrong with AR is said, and it can be tried again", async () => {
  const { say } = await openSpace();
  // An empty answer and an address that isn't a web link both get the general advice; an error
  // from the page is shown in its own words.
  for (const ar of [{}, { error: "The hall has no walls yet." }, { url: "javascript:alert(1)" }]) {
    await tap("Real size in AR");
    await say({ ar });
  }
  const { openURL } = jest.mocked(Linking);
  const noApp = new Error("No app takes it.");
  // Three refusals for two models. The first model uses up two, for the intent and for the web
  // link, and ends in an alert. The second loses its intent to the third refusal, but its web link
  // opens, so no alert follows. The earlier calls are cleared so that they don't count here.
  openURL.mockClear().mockRejectedValueOnce(noApp).mockRejectedValueOnce(noApp).mockRejectedValueOnce(noApp);
  for (let model = 0; model < 2; model += 1) {
    await tap("Real size in AR");
    await say({ ar: { url: "https://files.example/a.glb" } });
  }
  expect(openURL.mock.calls.map(([link]) => new URL(link).protocol)).toEqual([
    "intent:",
    "https:",
    "intent:",
    "https:",
  ]);
  expect(alerts()).toEqual([
    ["Couldn't make the AR view", "Try again in a moment."],
    ["Couldn't make the AR view", "The hall has no walls yet."],
    ["Couldn't make the AR view", "Try again in a moment."],
    ["Couldn't open AR", expect.stringContaining("Google Play Services for AR")],
  ]);
  expect(isOff("Real size in AR")).toBe(false);
});

// In turn: no JSON at all, null, a number, a string, an array, and an object whose members have
// the wrong types.
test.each(["hello", "null", "5", '"making"', '["ar"]', '{"ar":null,"title":7}'])(
  "the message %s changes nothing",
  async (message) => {
    const { say } = await openSpace();
    await say(message);
    expect([isTitled("In 3D"), alerts()]).toEqual([true, []]);
  },
);

test("a page that can't load leaves a message in its place", async () => {
  const { page } = await openSpace();
  await page.fail();
  expect(screen.getByText("The 3D can't load just now.")).toBeVisible();
  // No web page is left because the notice is rendered instead of it, not on top of it.
  expect([webPages.length, isOff("Miniature in AR"), isOff("Real size in AR")]).toEqual([0, true, true]);
});
