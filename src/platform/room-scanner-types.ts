import type { Ref } from "react";
import type { ScanPart } from "@/records/venue-scans";

export interface ScanCapabilities {
  /** It can scan rooms. */
  ar: boolean;
  /** It also finds walls, doors and furniture. */
  roomPlan: boolean;
  /** The phone measures depth, so a scan has the 3D. */
  lidar: boolean;
}

/** How a scan is going. Areas are in square metres. */
export interface ScanProgress {
  seconds: number;
  paused: boolean;
  /** "normal" while the scanner knows where in the room it is. */
  tracking: string;
  /** Advice to whoever holds the phone. */
  hint?: string;
  /** Of the floor. */
  area: number;
  /** Of everything covered so far. */
  surface: number;
  /** Whether walls, doors and windows are looked for; their numbers follow. */
  roomPlan: boolean;
  walls: number;
  doors: number;
  windows: number;
  photos: number;
  bytes: number;
}

/** A view that was saved. The scanner may tell more of it, which is kept as it is. */
export interface PhotoReport {
  id: string;
  bytes: number;
}

export interface ScanResult {
  /** The addresses of the files written. */
  files: Partial<Record<ScanPart, string>>;
  seconds: number;
  area: number;
  roomPlan: unknown;
}

export interface ScanCameraHandle {
  /** Scans into a folder. Fails when it can't begin. */
  start(folder: string): Promise<void>;
  pause(): Promise<void>;
  resume(): Promise<void>;
  /** Saves the view, with where the phone stands; `onPhoto` tells of it. */
  takePhoto(name: string | null): Promise<void>;
  /** Writes the files; `onFinished` tells of them. */
  finish(): Promise<void>;
  cancel(): Promise<void>;
}

export interface ScanCameraProps {
  /** Whether to look for walls, doors and furniture. */
  room: boolean;
  onProgress: (progress: ScanProgress) => void;
  onPhoto: (photo: PhotoReport) => void;
  onProblem: (problem: { message: string }) => void;
  onFinished: (result: ScanResult) => void;
  ref?: Ref<ScanCameraHandle>;
}
