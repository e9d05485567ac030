/*
 * Supplies sample certificates of staff and the files that belong to them. Expiry and completion
 * days come from `day` with an offset instead of being written as fixed dates. A file refers to
 * its certificate by `certificateId` and repeats the holder's `userId`, so an id that changes in
 * one list has to change in the other too.
 */
import type { Business } from "../../engine/business";
import type { StoredCertificate, StoredCertificateFile } from "./rows";

/**
 * The inductions at `venue-wharfside` differ in their expiry: offset 200, offset -12, and none at
 * all. `online-dan` has no `venueId`, so it is an induction tied to no single venue, and says what
 * it is by `name`.
 */
export const sampleCertificates = ({ day }: Business): StoredCertificate[] => [
  {
    _id: "induction-dan",
    userId: "installer",
    kind: "induction",
    venueId: "venue-wharfside",
    number: "WCC-20418",
    doneOn: day(-165),
    expiresOn: day(200),
  },
  { _id: "induction-mei", userId: "printer", kind: "induction", venueId: "venue-wharfside", expiresOn: day(-12) },
  { _id: "induction-grace", userId: "owner", kind: "induction", venueId: "venue-wharfside" },
  { _id: "card-dan", userId: "installer", kind: "white_card", number: "CGI 0712 4456 SEQ 01", doneOn: day(-2200) },
  { _id: "licence-dan", userId: "installer", kind: "licence", number: "2203 7718", expiresOn: day(25) },
  {
    _id: "lift-dan",
    userId: "installer",
    kind: "ewp",
    doneOn: day(-1104),
    expiresOn: day(-9),
    note: "Booked in again with the boom lift, ask Grace for the day",
  },
  {
    _id: "spaces-dan",
    userId: "installer",
    kind: "other",
    name: "Confined spaces, with breathing apparatus and rescue from heights",
    doneOn: day(-90),
  },
  { _id: "online-dan", userId: "installer", kind: "induction", name: "Online induction for all shopping centres" },
  { _id: "first-aid-grace", userId: "owner", kind: "first_aid", doneOn: day(-60), expiresOn: day(1035) },
  { _id: "tagging-hamish", userId: "hamish", kind: "electrical", number: "TT-5521" },
];

/**
 * A certificate may have several files, as `card-dan` has a front and a back, or none, as
 * `licence-dan`.
 */
export const sampleCertificateFiles = (): StoredCertificateFile[] => [
  {
    _id: "photo-induction-dan",
    certificateId: "induction-dan",
    userId: "installer",
    name: "Pass.jpg",
    mimeType: "image/jpeg",
  },
  {
    _id: "photo-card-front",
    certificateId: "card-dan",
    userId: "installer",
    name: "Card, front.jpg",
    mimeType: "image/jpeg",
  },
  {
    _id: "photo-card-back",
    certificateId: "card-dan",
    userId: "installer",
    name: "Card, back.jpg",
    mimeType: "image/jpeg",
  },
  {
    _id: "pdf-online-dan",
    certificateId: "online-dan",
    userId: "installer",
    name: "Certificate of completion.pdf",
    mimeType: "application/pdf",
  },
];
