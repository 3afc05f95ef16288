/** A row to tap in a form or a sheet: as high as a finger needs, and higher with a long text. */
export const rowStyle = {
  minHeight: 44,
  paddingHorizontal: 16,
  paddingVertical: 8,
  flexDirection: 'row',
  alignItems: 'center',
} as const;
