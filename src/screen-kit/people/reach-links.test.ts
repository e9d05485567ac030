/*
 * Runs each link builder over details as people write them and compares the whole link, scheme
 * included.
 */
import { mailLink, phoneLink, textLink, webLink } from "./reach-links";

// In "24 hours: +61 (0)2 5550 1201 ext. 5" the "24" is too short to count, the match ends before
// "ext" and "(0)" drops out. "000" has fewer than six digits as well, but nothing else matches
// there, so the whole text is used. A "%" is encoded too, which keeps a typed "%0A" plain text.
it.each([
  [phoneLink, "+61 (2) 9977-1234", "tel:+61299771234"],
  [textLink, "0412 345 678", "sms:0412345678"],
  [phoneLink, "02 5550 1201 / 0491 570 156", "tel:0255501201"],
  [phoneLink, "(02) 5550-1201\n0491 570 156", "tel:0255501201"],
  [phoneLink, "0491 570 156 0255501201", "tel:0491570156"],
  [phoneLink, "24 hours: +61 (0)2 5550 1201 ext. 5", "tel:+61255501201"],
  [phoneLink, "+61 0491 570 156", "tel:+61491570156"],
  [phoneLink, "+44 (0)20 7946 0123", "tel:+442079460123"],
  [textLink, "491 570 156", "sms:0491570156"],
  [phoneLink, "61491570156", "tel:+61491570156"],
  [phoneLink, "13 11 26", "tel:131126"],
  [phoneLink, "000", "tel:000"],
  [mailLink, "o'brien+signs@zovri.example", "mailto:o'brien+signs@zovri.example"],
  [mailLink, "sam@zovri.example?bcc=x@y.example&body=Hi", "mailto:sam@zovri.example%3Fbcc=x@y.example%26body=Hi"],
  [mailLink, "sam@zovri.example,x@y.example;z@y.example", "mailto:sam@zovri.example%2Cx@y.example%3Bz@y.example"],
  [mailLink, "sam%0A@zovri.example #1\r\n", "mailto:sam%250A@zovri.example%20%231%0D%0A"],
  [webLink, "vale.example", "https://vale.example"],
  [webLink, "HTTP://vale.example/a", "HTTP://vale.example/a"],
  [webLink, "https.example", "https://https.example"],
  [webLink, "file:///etc/passwd", "https://file:///etc/passwd"],
])("%p of %s", (link, to, address) => {
  expect(link(to)).toBe(address);
});
