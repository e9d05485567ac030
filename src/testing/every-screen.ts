import { router } from "expo-router";
import { act, renderRouter, screen } from "expo-router/testing-library";
import { TextInput } from "react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { readAnew } from "@/app-frame/reading/query-cache";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { KeyboardRoom } from "@/screen-kit/page/keyboard-screen";
import { STAFF_KEYS, type StaffKey } from "../../sample-server/areas/orgs/staff";
import { addressOf, everyRoute } from "./every-address";
import { isLack, isRead, lacking } from "./poor-records";
import { sampleBusiness } from "./sample-business";
import { visibleWords } from "./visible-words";

const CONDITIONS = [
  "there",
  "gone",
  "bare",
  "silent",
  "failing",
  "nameless",
  "listless",
  "recordless",
  "dateless",
] as const;
type Condition = (typeof CONDITIONS)[number];

const settle = (ms = 400) => act(() => jest.advanceTimersByTimeAsync(ms));

/** Every address once under each condition that makes a difference to it. */
const visits = CONDITIONS.flatMap((condition) =>
  everyRoute()
    .map((route) => ({ route, address: addressOf(route, condition) }))
    .filter(({ route, address }) => !["gone", "bare"].includes(condition) || address !== addressOf(route, "there"))
    .map(({ address }) => ({ condition, address })),
);

const visitsOf = (as: StaffKey) =>
  process.env.EVERY_ROLE ? visits : visits.filter((_, index) => index % STAFF_KEYS.length === STAFF_KEYS.indexOf(as));

/** Every read answers nothing, but who is signed in. */
function silenced(server: typeof fetch): typeof fetch {
  return async (url, request) => {
    const reply = await server(url, request);
    return isRead(request) ? Response.json({ value: null }) : reply;
  };
}

/** They do the work, and what it costs is hidden from them. */
const WITHOUT_PRICES: readonly string[] = ["printer", "installer"];

/** The phone's keyboard lies over the app, which has to make room for it. */
function isTypedBlind(box: ReactTestInstance): boolean {
  for (let part = box.parent; part; part = part.parent) if (part.type === KeyboardRoom) return false;
  return true;
}

function whatIsWrong(as: string): string[] {
  const words = visibleWords();
  const nonsense = words.filter((word) => /\b(undefined|null|NaN|Invalid Date)\b|\[object/.test(word));
  return [
    words.includes("This screen hit a problem") && "breaks",
    nonsense.length > 0 && `says ${nonsense.join(" | ")}`,
    words.includes("Loading") && "spins",
    WITHOUT_PRICES.includes(as) && words.some((word) => /\$\d/.test(word)) && "shows prices",
    screen.UNSAFE_queryAllByType(TextInput).some(isTypedBlind) && "types under the keyboard",
    screen.UNSAFE_queryAllByType(AuthImage).some(({ props }) => !URL.canParse(props.uri)) &&
      "has pictures of no server",
    !router.canGoBack() && "has no way back",
  ].filter((one) => one !== false);
}

/**
 * A test that opens every address of the app: with a record that is there, with one that is gone and with none, then while
 * every read fails, while every read answers nothing, and with records that lack their names, lists, dates or what they
 * point at. The staff share the visits between them, each in a file of their own, so that this takes seconds; with
 * `EVERY_ROLE=1` each of them makes them all.
 */
export function opensEveryScreen(as: StaffKey): void {
  const business = sampleBusiness();
  test(`every screen opens as ${as}, and can be left`, async () => {
    const thrown: string[] = [];
    jest.spyOn(console, "error").mockImplementation((...said) => {
      const error = said.find((one) => one instanceof Error);
      if (error) thrown.push(error.stack?.split("\n", 2).join("") ?? "");
    });
    await business.signIn(as);
    renderRouter("src/routes", { initialUrl: "/more" });
    await settle();

    const server = globalThis.fetch;
    const problems: string[] = [];
    let under: Condition = "there";
    for (const { condition, address } of visitsOf(as)) {
      if (condition !== under) {
        under = condition;
        business.faults.set(condition === "failing" ? { fail: 503 } : {});
        globalThis.fetch =
          condition === "silent" ? silenced(server) : isLack(condition) ? lacking(condition, server) : server;
        readAnew();
        await settle();
      }
      // In place of the last one, so that the screen under them isn't drawn anew each time.
      await act(() => (router.canDismiss() ? router.replace : router.push)(address as "/"));
      await settle();
      // A read that fails is tried twice more, and what waits for it begins only once that is drawn.
      for (let waits = 0; waits < 3 && whatIsWrong(as).length; waits += 1) await settle(12_000);
      const wrong = whatIsWrong(as);
      if (wrong.length) problems.push(`${address}, ${condition}: ${[...wrong, ...thrown.splice(0)].join(", ")}`);
    }
    expect(problems).toEqual([]);
  });
}
