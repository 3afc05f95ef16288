const X_PI = (3000 * Math.PI) / 180;

/** A position of BD-09 in GCJ-02, the system of most other maps; in degrees. */
export function bd09ToGcj02(longitude: number, latitude: number) {
  const x = longitude - 0.0065;
  const y = latitude - 0.006;
  const z = Math.hypot(x, y) - 0.00002 * Math.sin(y * X_PI);
  const theta = Math.atan2(y, x) - 0.000003 * Math.cos(x * X_PI);
  return { longitude: z * Math.cos(theta), latitude: z * Math.sin(theta) };
}
