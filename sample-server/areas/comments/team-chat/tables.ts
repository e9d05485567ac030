/*
 * Makes the tables for channels, messages and read marks; CHANNELS is a ready list, so a function
 * wraps it.
 */
import { table } from "../../../engine/table";
import type { ReadMark, StoredChannel, StoredTeamMessage } from "./rows";
import { CHANNELS, sampleMarks, sampleTeamMessages } from "./sample";

export const channels = table<StoredChannel>("team-channel", () => CHANNELS);

export const teamMessages = table<StoredTeamMessage>("team-message", sampleTeamMessages);

export const readMarks = table<ReadMark>("team-read-mark", sampleMarks);
