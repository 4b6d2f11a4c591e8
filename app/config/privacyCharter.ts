/** For organisations without terms of their own. */
export const PRIVACY_CHARTER = `Charte de confidentialité

Cette application vous aide à vous former. Pour cela, elle conserve des informations sur vous : votre nom, votre adresse e-mail, vos réponses et votre progression.

Nous traitons ces informations selon trois principes :

• Utilité : nous ne demandons que ce qui sert à votre formation.
• Transparence : vous pouvez savoir à tout moment ce que nous conservons et qui y a accès.
• Maîtrise : vous pouvez faire corriger ou supprimer vos informations.

Vos réponses et votre progression sont visibles par vous et par les responsables de formation de votre organisation. Elles ne sont jamais vendues.

Nous vous invitons à lire cette charte jusqu’au bout avant d’utiliser l’application.
`;
