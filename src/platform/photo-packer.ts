import { File } from "expo-file-system";
import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import { forgetPicture } from "./kept-picture";
import { withTime } from "./photo-time";
import type { PickedFile } from "./picked-file";

/** How much of a photo its packed copy keeps, up to 1. */
const QUALITY = 0.8;

/** Ends with the turn of the last photo in the queue. While it is packed, a large one takes some 400 MB. */
let lastTurn: Promise<unknown> = Promise.resolve();

/**
 * Gives a packed copy of a photo, turned upright, while the app's other work goes on. Of what the camera wrote into the
 * photo, the time alone goes along: those that are to tell where they were taken do so beside the file.
 */
export async function packPhoto(photo: PickedFile): Promise<PickedFile> {
  try {
    const turn = lastTurn.then(() => compress(photo.uri));
    lastTurn = turn.catch(() => {});
    const copy = await turn;
    return { ...photo, uri: copy.uri, fileSize: await finish(copy, photo.taken) };
  } catch {
    throw new Error("This phone couldn't get that photo ready. It may be full, or not know this kind of photo.");
  }
}

async function compress(uri: string): Promise<File> {
  const work = ImageManipulator.manipulate(uri);
  const picture = await work.renderAsync();
  try {
    return new File((await picture.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY })).uri);
  } finally {
    // Else it takes some fifty megabytes for a while.
    picture.release();
    work.release();
  }
}

/** Writes the time into the copy, and gives its size. Fails for one that isn't whole: a full phone writes what fits. */
async function finish(copy: File, taken?: string): Promise<number> {
  const packed = await copy.bytes();
  const dated = withTime(packed, taken);
  if (dated !== packed) copy.write(dated);
  const isWhole = packed.at(-2) === 0xff && packed.at(-1) === 0xd9 && copy.size === dated.length;
  if (isWhole) return dated.length;
  forgetPicture(copy.uri);
  throw new Error("The copy isn't whole.");
}
