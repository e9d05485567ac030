import { fireEvent, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import type { EntityAttributes } from "@/records/entities";
import { getHostileMail } from "@/testing/hostile-mail";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { filedFiles } from "../../../sample-server/areas/files/tables";

const business = sampleBusiness();
const jobs = (name: string) => business.server.store.list(entities, { kind: "project", name });
const linesOf = (jobId = "") => business.server.store.list(entities, { parentId: jobId });
const productOf = ({ attributes = {} }: { attributes?: EntityAttributes }) => attributes.product_id;

test("a job is started by hand once, with its customer and product, though every answer gets lost", async () => {
  await business.signIn("office");
  const app = await open("/jobs/new?productId=product-a-frame&productName=A-frame");
  await tap("Start job");
  expect(alerts()).toEqual([["That didn't save", 'Give the job a name, like "Shopfront signage".']]);

  await type("Job name", "  Shed sign ");
  await settle(500);
  expect(screen.queryByTestId("resting")).toBeNull();
  fireEvent.press(screen.getByLabelText(/^Brightwater Cafe/));
  // The list is gone, and a second tap would hit what has moved up.
  expect(screen.getByTestId("resting")).toBeTruthy();
  await settle(500);
  await tap("Brightwater Cafe, Tap to change");
  await type("Find a customer", "Shed & Sons");
  await settle(300);
  business.faults.set({ fail: "drop after saving", paths: ["entities:create", "jobs:start", "products:addToJob"] });
  await tap('Add "Shed & Sons" as a new customer', 2);
  await settle(1000);
  expect(screen.getByLabelText("Shed & Sons, Tap to change")).toBeVisible();
  await tap("Start job", 2);
  await settle(1000);

  expect(alertTitles()).toHaveLength(1);
  // An older one has the same name.
  const [, job, ...others] = jobs("Shed sign");
  expect([others, job?.stage]).toEqual([[], "quoting"]);
  expect(business.server.store.list(entities, { name: "Shed & Sons" }).map(({ _id }) => _id)).toEqual([job?.parentId]);
  expect(linesOf(job?._id).map(productOf)).toEqual(["product-a-frame"]);
  expect(app.getPathname()).toBe(`/jobs/${job?._id}`);
});

test("what a new job lacks is named, and a date that is chosen but not added isn't left out unasked", async () => {
  await business.signIn("office");
  const app = await open("/jobs/new?productId=product-a-frame&productName=A-frame");
  await type("Job name", "Terrace menus");
  await tap("Add a date");
  await tap(/^Delivery\./);
  await tap("Start job");
  expect(alertTitles()).toEqual(["Put that date on the job, too?"]);
  expect(jobs("Terrace menus")).toEqual([]);

  business.faults.set({ fail: "drop before saving", paths: ["jobDates:add", "products:addToJob"] });
  user.answers = ["Add it"];
  await tap("Start job");
  await settle(2000);
  expect(app.getPathname()).toBe(`/jobs/${jobs("Terrace menus")[0]?._id}`);
  expect(alerts().slice(2)).toEqual([
    ["That didn't save", expect.stringMatching(/^The job is started, but Delivery, .* isn't on it yet\. Can't reach/)],
    ["That didn't save", expect.stringMatching(/^The job is started, but A-frame isn't on it yet\. Can't reach/)],
  ]);
});

test("a job isn't started without the customer who is typed but not picked, unless the user says so", async () => {
  await business.signIn("office");
  await open("/jobs/new");
  await type("Job name", "Terrace menus");
  await type("Find a customer", "Brightwater");
  await tap("Start job");
  expect(alertTitles()).toEqual(["Start it without “Brightwater”?"]);
  expect(jobs("Terrace menus")).toEqual([]);
  await settle(500);
  await tap(/^Brightwater Cafe/);
  await settle(500);
  // Whoever is taken off again isn't sought any more.
  await tap("Brightwater Cafe, Tap to change");
  await settle(500);
  await tap("Start job");
  await settle(1000);
  expect(alertTitles()).toHaveLength(1);
  expect(jobs("Terrace menus")).toHaveLength(1);
});

test("a job waits for the lines that are still being read, unless the user doesn't want them", async () => {
  photoPicker.picks = [{ uri: "file:///cache/Order.jpg", width: 3000, height: 4000 }];
  phoneFiles.set("file:///cache/Order.jpg", "a photo");
  await business.signIn("office");
  await open("/jobs/new");
  await type("Job name", "Nguyen's boards");
  await tap(/^Start from a photo of it/);
  await tap("Start job");
  expect(alertTitles()).toEqual(["Start it without its lines?"]);
  expect(jobs("Nguyen's boards")).toEqual([]);

  await settle(4000);
  await tap("Start job");
  await settle(1000);
  const [job] = jobs("Nguyen's boards");
  expect([job?.parentId, linesOf(job?._id).length]).toEqual(["company-greengrocer", 4]);
});

test("a photo that couldn't be read stays at hand", async () => {
  photoPicker.picks = [{ uri: "file:///cache/Order.jpg", width: 3000, height: 4000 }];
  phoneFiles.set("file:///cache/Order.jpg", "a photo");
  await business.signIn("office");
  await open("/jobs/new");
  business.faults.set({ fail: 503, paths: ["/api/jobs/parse"] });
  await tap("Take a photo of it");
  await settle(2_000);
  await type("Job name", "Corner shop");
  await tap("Start job");
  expect(alertTitles()).toEqual(["That didn't save", "Start it without the photos?"]);
  expect(jobs("Corner shop")).toEqual([]);
  business.faults.set();
  await tap(/^Try the same photos again/);
  await settle(10_000);
  expect(screen.getByText("Read something else instead")).toBeVisible();
});

test("an e-mail becomes a job once, with its lines, its files and those that are ticked", async () => {
  await business.signIn("office");
  const threadId = "thread-shared-7";
  await open(`/jobs/new?threadId=${threadId}&name=Re:%20terrace`);
  await settle();
  expect(screen.getByLabelText("Job name").props.value).toBe("Menus for the terrace");
  expect(screen.getByLabelText(/^Brand fonts, From Oliver Pratt, In the email/)).toBeVisible();

  const transfer = /^A-frame, both sides.tif/;
  await tap(transfer);
  expect(screen.getByLabelText(transfer)).toHaveAccessibleName(/, Off$/);
  user.answers = ["Download and attach to job"];
  await tap(transfer);
  expect(screen.getByLabelText(transfer)).toHaveAccessibleName(/, On$/);
  await tap(transfer);
  await tap(transfer);
  expect(alertTitles()).toEqual(["Download this WeTransfer?", "Download this WeTransfer?"]);

  business.faults.set({ fail: "drop after saving", paths: ["jobCandidates:fromThread", "artwork:downloadLink"] });
  await tap("Start job", 2);
  await settle(1000);
  // Whether the server has fetched what is behind a link can't be told.
  expect(alerts().slice(2)).toEqual([["That may not have saved", expect.stringMatching(/A-frame.* may be missing/)]]);
  const [job, ...others] = jobs("Menus for the terrace");
  expect([others, job?.stage, job?.parentId]).toEqual([[], "quoting", "company-ellery"]);
  expect(linesOf(job?._id)).toHaveLength(4);
  const files = business.server.store.list(filedFiles, { filedOn: job?._id }).map(({ name }) => name);
  expect(files).toEqual(expect.arrayContaining(["Terrace menus.xlsx", "Ellery logo.ai", "A-frame, both sides.tif"]));
  expect(files).not.toContain("image001.png");
});

test("a link out of an e-mail opens only when it leads to a web page", async () => {
  await business.signIn("office");
  await open(`/jobs/new?threadId=${encodeURIComponent(encodeURIComponent(getHostileMail(business)))}`);
  await settle();
  const opened = jest.spyOn(Linking, "openURL");
  fireEvent.press(screen.getByLabelText(/^Your invoice/));
  expect(opened).not.toHaveBeenCalled();
});
