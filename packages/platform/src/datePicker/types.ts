export interface DatePickerProps {
  readonly value: Date;
  /** The parts that count are the local ones: day, month and year. */
  readonly onChange: (date: Date) => void;
  /** Left without a choice; an inline picker stays. */
  readonly onDismiss?: () => void;
  readonly label?: string;
}
