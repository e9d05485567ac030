export interface CodeCameraProps {
  torch: boolean;
  /** Hears of a code again and again for as long as the camera sees it. */
  onCode: (text: string) => void;
}
