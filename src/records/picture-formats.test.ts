/*
 * Checks that a name's extension outranks the reported type, and that picture addresses are
 * rebuilt from the drive path.
 */
import { isPhonePhoto, shownPictureUrl } from "./picture-formats";

test.each([
  ["IMG_1.HEIC", undefined, true],
  ["scan.tiff", "image/heic", false],
  ["photo", "image/HEIF-sequence", true],
])("%s of type %s is a phone's own photo: %s", (name, type, isOne) => expect(isPhonePhoto(type, name)).toBe(isOne));

// Whatever follows the file's id, be it query, hash or name, gives way to "?preview"; without an
// id the result is null.
test.each([
  ["/api/drive/abc?thumb#top", "/api/drive/abc?preview"],
  ["https://zovri.example/api/drive/abc/door.heic", "https://zovri.example/api/drive/abc?preview"],
  ["/api/drive/", null],
  [undefined, null],
])("the server's picture of %s lies at %s", (address, picture) => expect(shownPictureUrl(address)).toBe(picture));
