interface JobAction {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  loading?: boolean;
}

/** What there is to press: `giveUp` lets a job go, `take` takes one or leads on. */
export interface JobButtonsProps {
  giveUp?: JobAction;
  take?: JobAction;
}
