import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

test("a button that is pushed away under the finger gets its tap, and so does one that a dialog covers", async () => {
  const phone = await newPhone({ as: "office" });
  let press = () => {};
  const isPressed = new Promise<void>((resolve) => {
    press = resolve;
  });
  await phone.route("**/api/**", async (route) => {
    if (route.request().postData()?.includes("me:get")) await isPressed;
    await route.continue();
  });
  await phone.goto("/more");
  await phone.getByRole("button", { name: "Sign out" }).hover();
  await phone.mouse.down();
  press();
  await phone.getByTestId("resting").waitFor({ state: "attached" });
  await phone.mouse.up();

  const question = phone.getByRole("alertdialog", { name: "Sign out" });
  await question.getByRole("button", { name: "Cancel" }).hover();
  await phone.mouse.down();
  await phone.evaluate(() => {
    const dialog = document.createElement("dialog");
    document.body.append(dialog);
    dialog.showModal();
  });
  await phone.mouse.up();
  await question.waitFor({ state: "detached" });
});
