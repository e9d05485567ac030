/** Nothing is measured here, so a long list is told that it fills a phone's screen with rows of 60. */
const sized = (height: number) => () => ({ x: 0, y: 0, width: 390, height });

jest.mock("@shopify/flash-list/dist/recyclerview/utils/measureLayout", () => ({
  ...jest.requireActual("@shopify/flash-list/dist/recyclerview/utils/measureLayout"),
  measureParentSize: sized(844),
  measureFirstChildLayout: sized(844),
  measureItemLayout: sized(60),
}));
