import { act, fireEvent, screen } from "expo-router/testing-library";
import { Dimensions, FlatList } from "react-native";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";
import { products } from "../../../sample-server/areas/products/tables";

const business = sampleBusiness();
const searches = () => business.calls("artworkFiles:searchImages").flatMap(({ query }) => query ?? []);

beforeEach(async () => {
  await business.signIn("owner");
});

test("pictures are searched for once typing pauses, and lead to their job", async () => {
  const app = await open("/gallery");
  const box = screen.getByLabelText(/^Search pictures/);
  for (const text of [" ", "hall", "hall from "]) fireEvent.changeText(box, text);
  await settle(300);
  expect(searches()).toEqual(["hall from"]);
  expect(screen.getByText("1 picture matches")).toBeVisible();
  expect(screen.getByLabelText("Site photos, 1")).toBeVisible();

  await tap("Hall A, from the stage.jpg");
  expect(screen.getByText("Taken in Hall A")).toBeVisible();
  await tap("Open job");
  expect(app.getPathname()).toBe("/jobs/job-1043");
});

test("the app turns with the phone while a photo is on screen", async () => {
  const turned = () => screen.UNSAFE_queryAllByProps({ screenOrientation: "all" }).length > 0;
  await open("/gallery");
  await tap("Hall A, from the stage.jpg");
  expect(turned()).toBe(true);
  await tap("Close");
  expect(turned()).toBe(false);
  expect(screen.UNSAFE_queryAllByProps({ screenOrientation: "portrait_up" })).not.toEqual([]);
});

test("a search that can't be read doesn't pass off other pictures as its own", async () => {
  await open("/gallery");
  business.faults.set({ fail: 503, paths: ["artworkFiles:searchImages"] });
  await tap(/^Artwork/);
  await settle(10_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Coffee first, sketch.png")).toBeVisible();
});

test("what stands under a picture leaves with it, also when it says the same twice", async () => {
  const name = "Kerb sign";
  business.colleague(({ patch }) => {
    patch(products, "product-a-frame", { name });
    patch(storedFiles, "picture-product-a-frame", { description: name });
  });
  await open("/gallery");
  await tap(/^Products/);
  await tap("A-frame in the rain.jpg");
  expect(screen.getAllByText(name)).toHaveLength(2);
  const { width } = Dimensions.get("window");
  const pager = screen.UNSAFE_getAllByType(FlatList).findLast(({ props }) => props.pagingEnabled);
  act(() => pager?.props.onScroll({ nativeEvent: { contentOffset: { x: width, y: 0 } } }));
  expect(screen.getByText(/^2 of /)).toBeVisible();
  // What React has lost track of is still drawn, and no query finds it.
  expect(JSON.stringify(screen.toJSON(), ["children"])).not.toContain(name);
});
