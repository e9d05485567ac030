import { fireEvent, render, screen } from "@testing-library/react-native";
import { View } from "react-native";
import { queryCache, refreshReads } from "@/app-frame/reading/query-cache";
import { readKey } from "@/app-frame/reading/use-rpc";
import { inTheApp } from "@/testing/in-the-app";
import { settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import type { WidgetSize } from "../home-items";
import { HOME_WIDGETS } from "../home-widgets";
import { Widget } from "./widget";
import type { WidgetFit } from "./widget-fit";

const business = sampleBusiness();
beforeEach(() => business.signIn("owner"));

async function show(widget: string, size: WidgetSize, fit?: WidgetFit): Promise<void> {
  render(<Widget widget={widget} size={size} fit={fit} />, inTheApp);
  await settle(1_000);
}

test("every widget, in every size, says so when it can't be read, and shows no figures", async () => {
  business.faults.set({ fail: 500 });
  const looks = HOME_WIDGETS.filter(({ key }) => key !== "assistant").flatMap(({ key, sizes }) =>
    sizes.map((size) => <Widget key={`${key} ${size}`} widget={key} size={size} />),
  );
  render(<View>{looks}</View>, inTheApp);
  await settle(10_000);
  expect(screen.getAllByText("Couldn't load this. Pull down to try again.")).toHaveLength(looks.length);
  expect(screen.queryByText("0")).toBeNull();
});

test("that a widget couldn't be read stays there while it is tried again", async () => {
  business.faults.set({ fail: 500 });
  await show("business", "wide");
  await settle(10_000);
  business.faults.set({ delay: 5_000 });
  void refreshReads();
  await settle(500);
  expect(screen.getByText("Couldn't load this. Pull down to try again.")).toBeVisible();
  await settle(5_000);
  expect(screen.getByLabelText(/^To quote/)).toBeVisible();
});

test("what can't be drawn takes only its own card with it", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  queryCache.setQueryData(readKey("feed:needsReply", { limit: 6 }), [null] as never);
  await show("replies", "list");
  expect(screen.getByLabelText("Needs a reply")).toBeVisible();
  await tap("Try again");
  await settle(1_000);
  expect(screen.getByLabelText(/^Wharf signs/)).toBeVisible();
});

test("late jobs stand in place of the money", async () => {
  await show("business", "wide");
  expect(screen.getByLabelText(/^To quote, \d+, \$[\d,]+$/)).toBeVisible();
  expect(screen.getByLabelText(/^In progress, \d+, \d+ late$/)).toBeVisible();
});

test("of six e-mails five show, and a held one hands the widget over to Home", async () => {
  await business.signIn("office");
  const fit = { hold: jest.fn() };
  await show("replies", "list", fit);
  expect(screen.getByLabelText("And 1 more")).toBeVisible();
  fireEvent(screen.getByLabelText(/^Re: Re: Fwd: colours/), "longPress");
  expect(fit.hold).toHaveBeenCalledTimes(1);
});

test("lines beyond the fifth show in place", async () => {
  await show("artwork", "list");
  const more = screen.getAllByLabelText(/^And \d+ more$/);
  await tap(String(more[0]?.props.accessibilityLabel));
  expect(screen.queryAllByLabelText(/^And \d+ more$/)).toHaveLength(more.length - 1);
});
