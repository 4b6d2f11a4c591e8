/** Shows at most one of the modals that are asked for. */
export const ModalHost = () => null;
