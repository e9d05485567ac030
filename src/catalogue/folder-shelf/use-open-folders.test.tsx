import { act, renderHook } from "@testing-library/react-native";
import * as SecureStore from "expo-secure-store";
import { useOpenFolders } from "./use-open-folders";

const KEY = "closed-folders-products";

test("a folder that is closed before the phone has told which ones were joins those", async () => {
  await SecureStore.setItemAsync(KEY, '["vinyl","boards"]');
  const { result } = renderHook(() => useOpenFolders("products"));
  act(() => result.current.setOpen("Banners", false));
  await act(async () => {});
  expect(["VINYL", "Boards", "Banners", "Signs"].filter(result.current.isOpen)).toEqual(["Signs"]);
  act(() => result.current.setOpen("Vinyl", true));
  expect(await SecureStore.getItemAsync(KEY)).toBe('["boards","banners"]');
});
