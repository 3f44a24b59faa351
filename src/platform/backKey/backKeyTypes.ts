export type BackKey = {
  /**
   * The handler added last is asked first; one that returns true takes the press. A press that nobody
   * takes goes one screen back, or closes the app. Returns the function that removes the handler.
   */
  subscribe(handler: () => boolean): () => void;
};
