export const dialogRole = (title: string) =>
  ({ role: 'dialog', 'aria-modal': true, 'aria-label': title }) as const;
