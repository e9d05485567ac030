import { mailLink, phoneLink, textLink, webLink } from "./reach-links";

it.each([
  [phoneLink, "+61 (2) 9977-1234", "tel:+61299771234"],
  [textLink, "0412 345 678", "sms:0412345678"],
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
