export interface CalendarMenu {
  /** The group calendars that the account may open, and the hospital consoles. */
  schedule: { id: number; label: string }[];
  /** The account's own entry, whose id is the account's, and one for each group with a schedule. */
  personal: { id: number; label: string; own: boolean; color_hex: string }[];
  hospital: { id: number; label: string }[];
}
