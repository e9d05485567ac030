import { phoneFiles, room } from "./file-system";
import { phoneRefusal } from "./phone-refusal";

/** How long the phone takes to open a photo, and how many it has had open at the same time. */
export const photoPacking = { takes: 0, open: 0, mostOpen: 0 };

const mockRefuse = () => {
  throw phoneRefusal("ExpoImageManipulator.renderAsync", "Could not load the image", "ERR_IMAGE_LOADING_FAILED");
};

/** Packs any file but an empty one: its content between the two bytes that a JPEG begins and ends with. */
const mockManipulate = (address: string) => ({
  release() {},
  async renderAsync() {
    if (photoPacking.takes) await new Promise((resolve) => setTimeout(resolve, photoPacking.takes));
    const content = phoneFiles.get(address) || mockRefuse();
    photoPacking.open += 1;
    photoPacking.mostOpen = Math.max(photoPacking.mostOpen, photoPacking.open);
    return {
      release() {
        photoPacking.open -= 1;
      },
      async saveAsync() {
        const uri = `file:///cache/ImageManipulator/${phoneFiles.size}.jpg`;
        // On a full phone it writes what fits, and says nothing.
        phoneFiles.set(uri, `\xff\xd8${content}\xff\xd9`.slice(0, room.left));
        return { uri };
      },
    };
  },
});

jest.mock("expo-image-manipulator", () => ({
  SaveFormat: { JPEG: "jpeg" },
  ImageManipulator: { manipulate: (address: string) => mockManipulate(address) },
}));
