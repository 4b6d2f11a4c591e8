/*
 * Gives the Greek wording of the extras as plain data, without any logic; check.test.ts makes sure
 * that no key is left out or empty.
 */
import type { ExtrasTable } from '../table';

/**
 * Most actions are nouns, such as "Αποστολή" for sending, while the requests to choose an item and
 * to type a code use the polite plural. A per cent sign in any of these texts would count as a
 * fault, since none of their paths is a time format.
 */
export const EXTRAS_EL: ExtrasTable = {
  chooseItemPlaceholder: 'Επιλέξτε ένα στοιχείο',
  busy: 'Φόρτωση',
  comment: { title: 'Συζητήσεις', notSent: 'Δεν έχει σταλεί ακόμη', send: 'Αποστολή' },
  home: { hasNews: 'Υπάρχει κάτι νέο' },
  login: { showPassword: 'Εμφάνιση κωδικού' },
  links: { openOutside: 'Άνοιγμα στο πρόγραμμα περιήγησης' },
  progress: { notEarned: 'Δεν έχει αποκτηθεί ακόμη', myAvatar: 'Το άβαταρ μου' },
  live: { remote: { title: 'Τηλεχειριστήριο', question: 'Ερώτηση' } },
  scan: { typeCode: 'Πληκτρολογήστε τον κωδικό' },
  quizz: { moveUp: 'Μετακίνηση πάνω', moveDown: 'Μετακίνηση κάτω' },
  secureAccountMsg: { mailSent: 'Το email στάλθηκε' },
  imageChooser: { replace: 'Αντικατάσταση εικόνας' },
  createQuestion: { rightAnswer: 'Η απάντηση {{number}} είναι σωστή' },
  tipsEdit: {
    newTip: 'Νέο τιπ',
    list: { select: 'Επιλογή προχείρων' },
    chooseLayout: 'Επιλογή διάταξης',
    recording: {
      switchCamera: 'Εναλλαγή κάμερας',
      showCamera: 'Πίσω στην κάμερα',
      showClip: 'Αναπαραγωγή του τελευταίου πλάνου',
    },
  },
  'menu-bar': { title: 'Μενού' },
  player: {
    play: 'Αναπαραγωγή',
    replay: 'Επανάληψη',
    stop: 'Διακοπή',
    mute: 'Σίγαση',
    unmute: 'Κατάργηση σίγασης',
    position: 'Θέση',
    jumpBack: '10 δευτερόλεπτα πίσω',
    jumpForward: '10 δευτερόλεπτα μπροστά',
  },
};
