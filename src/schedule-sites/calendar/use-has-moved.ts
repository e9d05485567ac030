import { useEffect, useState } from "react";

const TO_SEE_IT = 300;

/**
 * Whether rows have just come in that pushed others aside: who taps right then means what stood there before. `arrived`
 * counts the reads that brought them.
 */
export function useHasMoved(arrived: number): boolean {
  const [seen, see] = useState(arrived);
  useEffect(() => {
    if (seen === arrived) return;
    const timer = setTimeout(see, TO_SEE_IT, arrived);
    return () => clearTimeout(timer);
  }, [seen, arrived]);
  return seen !== arrived;
}
