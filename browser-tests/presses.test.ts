/*
 * Splits taps into pressing and letting go, and changes the screen in between, to see that a tap
 * neither gets lost nor hits what has come up meanwhile. Two more tests look at the order of a
 * sheet's parts and at where a keyboard's focus returns to. The phones share one sample business,
 * but no question is answered with a yes, so no test takes anything from the next.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

test("a button that is pushed away under the finger gets its tap, and so does one that a dialog covers", async () => {
  const phone = await newPhone({ as: "office" });
  // The promise puts its own `resolve` here at once, before any request can wait for it.
  let press = () => {};
  const isPressed = new Promise<void>((resolve) => {
    press = resolve;
  });
  // Only the answer to "me:get" is held back. It must come while the button is pressed, as what it
  // brings is to move the button.
  await phone.route("**/api/**", async (route) => {
    if (route.request().postData()?.includes("me:get")) await isPressed;
    await route.continue();
  });
  await phone.goto("/more");
  await phone.getByRole("button", { name: "Sign out" }).hover();
  await phone.mouse.down();
  // The order is the test: the finger is down, the answer comes in, the screen changes, and only
  // then does the finger lift.
  press();
  await phone.getByTestId("resting").waitFor({ state: "attached" });
  await phone.mouse.up();

  const question = phone.getByRole("alertdialog", { name: "Sign out" });
  await question.getByRole("button", { name: "Cancel" }).hover();
  await phone.mouse.down();
  // A modal dialog lies over everything else, so the finger lifts over it and the browser itself
  // gives "Cancel" no click.
  await phone.evaluate(() => {
    const dialog = document.createElement("dialog");
    document.body.append(dialog);
    dialog.showModal();
  });
  await phone.mouse.up();
  await question.waitFor({ state: "detached" });
});

test("a question that comes up while a row is held stays when the finger lifts, and a tap beside it puts it away", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/purchases/purchase-16");
  await phone.getByText("FOAMBOARD 5 2440 × 1220").hover();
  await phone.mouse.down();
  const question = phone.getByRole("alertdialog", { name: "Remove this line?" });
  await question.waitFor();
  await phone.mouse.up();
  // A question that the lifting finger puts away late would be gone after this pause.
  await phone.waitForTimeout(600);
  assert.ok(await question.isVisible());
  // This point is near the upper edge of the screen, beside the question.
  await phone.mouse.click(200, 20);
  await question.waitFor({ state: "detached" });
});

test("the second of two quick taps on a button that asks first leaves the question there, unanswered", async () => {
  // On this screen the question comes up with its "Sign out" under the right of the button.
  const phone = await newPhone({ as: "office", size: { width: 390, height: 530 } });
  await phone.goto("/more");
  const question = phone.getByRole("alertdialog", { name: "Sign out" });
  // Each round cancels the question, so the next starts from the bare button. The second tap falls
  // on the same point as the first, by then with the question up.
  for (const x of [5, 270]) {
    await phone.getByRole("button", { name: "Sign out" }).click({ position: { x, y: 10 }, clickCount: 2, delay: 50 });
    await phone.waitForTimeout(300);
    assert.ok(await question.isVisible());
    await question.getByRole("button", { name: "Cancel" }).click();
  }
});

test("whoever touches a sheet by ear finds its words there, and the way out only beside it", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/jobs/job-1042");
  await phone.getByRole("button", { name: /^Stage: / }).click();
  const [close, title] = [
    phone.getByRole("button", { name: "Close" }),
    phone.getByRole("heading", { name: "Move this job to" }),
  ];
  // Both at one moment, since the sheet may still slide up.
  const endsAbove = (words: Element, beside: Element | null) =>
    !!beside && beside.getBoundingClientRect().bottom <= words.getBoundingClientRect().top;
  // With "Close" ending at 100 and the title starting at 100 this holds; with the title at 99 it
  // doesn't. A missing button counts as a failure.
  assert.ok(await title.evaluate(endsAbove, await close.elementHandle()));
  await close.click();
  await title.waitFor({ state: "detached" });
});

test("a keyboard goes on from the button that led to another screen", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/more");
  await phone.getByRole("button", { name: "My certificates" }).press("Enter");
  await phone.getByRole("button", { name: "Add a certificate" }).press("Enter");
  // Going back before the new address is there would leave from the wrong screen.
  await phone.waitForURL("**/inductions/edit");
  await phone.goBack();
  // The selector asks for the focus itself: the button being on the screen again isn't enough.
  await phone.locator("[aria-label='Add a certificate']:focus").waitFor();
});
