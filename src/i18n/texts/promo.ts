/*
 * Holds the wording that presents the products and leads readers to the new app, in English and
 * French, under the single group `promo`. Both objects are plain data: `tables` spreads them into
 * its two languages when it loads, and `t` walks a dotted key such as `promo.booking.title` down
 * to a string. English sets the shape, since the French object takes its type from it. Many
 * messages stand twice, under a flat key and in a nested group, and each is looked up on its own.
 * No text here has placeholders or counted forms, so values passed with a key change nothing.
 */
import type { Translated } from './table';

/**
 * A message with two keys has to be edited in both places: `groupTitle` and `group.title` hold the
 * same sentence, as do `productDescription` and `product.description`, and nothing links them. The
 * phrase in `descriptionPattern` stands word for word in its description, twice, with the same
 * capitals; rewording one without the other would leave the pattern with nothing to match. A `\n`
 * is part of the text and passes through `t` unchanged: one breaks a product name in two, and a
 * pair leaves a blank line between paragraphs. A key must end at a string, as `promo.group` alone
 * would give "[en: promo.group]".
 */
export const en = {
  promo: {
    requestDemo: 'Request a demo',
    callUs: 'Call us',
    groupTitle: "See your group's schedule wherever you are",
    groupFeatureSynchronizeCalendar: 'Synchronize your schedule with your calendars',
    groupFeatureManageSchedule: "Manage your group's schedule easily",
    groupFooter: 'Call us to add your group to the application.',
    messageTitle: 'Reach your colleagues quickly and securely',
    messageFeatureColleagues: 'Write to one colleague or to a whole group',
    messageFeatureDivision: 'Find people by department',
    messageFeatureConsole: 'Write to the physician on call from the console',
    messageFeatureNotif: 'Be notified of urgent messages',
    messageFeatureMute: 'Mute a conversation when you are off duty',
    messageFeatureSecure: 'Keep patient information confidential',
    onCallTitle: 'Find out who is on call in your hospital',
    onCallHeader:
      'Your on-call list regroups all the on-call lists of the departments currently using Tolvane for their group schedule management.',
    onCallFeatureConsultList: 'See the on-call list at any time',
    onCallFeatureFindPhysician: 'Find the right physician quickly',
    onCallFeatureContactPhysician: 'Reach the physician on call in one tap',
    schedulingTitle: "Prepare your physicians' schedules in less time",
    schedulingHeader: "Schedules that follow your department's rules, and that everyone can see.",
    schedulingFeatureAutomatedSchedules: 'Automated schedules',
    schedulingFeatureAutomatedCompiling: 'Automated shift counts',
    schedulingFeatureSimplifiedTransfers: 'Simplified trades and transfers',
    productSynchronize: 'Synchronize your schedule in your external calendars',
    productAddTask: 'Add shifts to your schedule',
    productAddAbsence: 'Add absences to your schedule',
    productShiftTrade: 'Transfer, exchange and marketplace shift offering',
    productDescription:
      'To benefit of the advantages related to this feature, your group must transition to the Standard Pricing plan of the scheduling product.\n\nFor more information on the benefits and cost of the Standard Pricing plan.',
    productDescriptionPattern: 'Standard Pricing plan',
    billing: {
      title: 'Simplify your billing with Quellor',
      footer: 'Call us to learn more.',
      feature: {
        facilityHeader: 'Bill your activities at the facility',
        facilitySchedules: 'Shifts from your schedule',
        facilityMeetings: 'Meetings',
        facilityTeaching: 'Teaching',
        facilityOther: 'Other activities',
        facilityAttendance: 'Attendance',
        companyHeader: 'A team that takes care of your billing',
        companyFacility: 'Billing for every facility',
        companyFunctionalities: 'Simple tools',
        companyServices: 'Personal service',
      },
    },
    booking: {
      title: 'Let your patients book their appointments',
      header: 'Your patients choose the time that suits them, and your staff spends less time on the phone.',
      productName: 'Patient\nSelf-Scheduling',
      feature: {
        manageAllAppointments: 'All your appointments in one place',
        confirmationsReminders: 'Automated confirmations and reminders',
        patientBooking: 'Online booking by patients',
      },
    },
    group: {
      title: "See your group's schedule wherever you are",
      footer: 'Call us to add your group to the application.',
      productName: 'Physician\nScheduling',
      feature: {
        synchronizeCalendar: 'Synchronize your schedule with your calendars',
        manageSchedule: "Manage your group's schedule easily",
      },
    },
    message: {
      title: 'Reach your colleagues quickly and securely',
      footer: 'Call us to learn more.',
      productName: 'Secure\nCommunication',
      feature: {
        communicateInstantly: 'Communicate instantly with your colleagues',
        askSpecialist: "Ask for a specialist's advice",
      },
    },
    onCall: {
      title: 'Find out who is on call in your hospital',
      header:
        'Your on-call list regroups all the on-call lists of the departments currently using Tolvane for their group schedule management.',
      productName: 'Clinical Capacity\nManagement',
      feature: {
        consultList: 'See the on-call list at any time',
        findPhysician: 'Find the right physician quickly',
        contactPhysician: 'Reach the physician on call in one tap',
      },
    },
    scheduling: {
      title: "Prepare your physicians' schedules in less time",
      header: "Schedules that follow your department's rules, and that everyone can see.",
      productName: 'Physician\nScheduling',
      feature: {
        automatedSchedules: 'Automated schedules',
        automatedCompiling: 'Automated shift counts',
        simplifiedTransfers: 'Simplified trades and transfers',
      },
    },
    legacyMobileMigration: {
      button: 'Open new app',
      title: 'This version of the app is no longer available.',
      subtitle: 'Use the new app to continue.',
    },
    betaMessaging: {
      button: 'Open new messaging',
      title: 'You can now find your Messaging in the new TOLVANE app!',
      subtitle: "Don't worry, your messages are still available in the Archived Messaging in the Web app.",
    },
    betaConsole: {
      button: 'Open the new Hospital Dashboard',
      title: 'Your Hospital Dashboard is now part of the new TOLVANE app!',
      subtitle: "Access your hospital's on-call list, now with a new and improved design.",
    },
    product: {
      synchronize: 'Synchronize your schedule in your external calendars',
      addTask: 'Add shifts to your schedule',
      addAbsence: 'Add absences to your schedule',
      shiftTrade: 'Transfer, exchange and marketplace shift offering',
      description:
        'To benefit of the advantages related to this feature, your group must transition to the Standard Pricing plan of the scheduling product.\n\nFor more information on the benefits and cost of the Standard Pricing plan.',
      descriptionPattern: 'Standard Pricing plan',
    },
    dashboardBoxes: { message: 'Secure messaging' },
  },
};

/**
 * The pattern is translated along with its description, because the words change order: "plan
 * Standard" occurs twice in the French text, where the English phrase would never be found.
 * Product names break where French allows it, so "Secure" and "Communication" trade places around
 * the `\n`. Straight and curly apostrophes both occur, and a search for a sentence must use the
 * one it is written with. A blank typed before `?`, `!`, `:` or `;` becomes a no-break space when
 * `t` fills the text, so an ordinary one is enough here. The flat and nested twins exist in this
 * language too and change together.
 */
export const fr: Translated<typeof en> = {
  promo: {
    requestDemo: 'Demander une démonstration',
    callUs: 'Appelez-nous',
    groupTitle: 'Consultez l’horaire de votre groupe où que vous soyez',
    groupFeatureSynchronizeCalendar: 'Synchronisez votre horaire avec vos calendriers',
    groupFeatureManageSchedule: 'Gérez facilement l’horaire de votre groupe',
    groupFooter: 'Appelez-nous pour ajouter votre groupe à l’application.',
    messageTitle: 'Joignez vos collègues rapidement, en toute sécurité',
    messageFeatureColleagues: 'Écrivez à un collègue ou à tout un groupe',
    messageFeatureDivision: 'Trouvez les gens par département',
    messageFeatureConsole: 'Écrivez au médecin de garde à partir de la console',
    messageFeatureNotif: 'Recevez un avis pour les messages urgents',
    messageFeatureMute: 'Mettez une conversation en sourdine après votre quart de travail',
    messageFeatureSecure: 'Gardez les renseignements des patients confidentiels',
    onCallTitle: 'Sachez qui est de garde dans votre hôpital',
    onCallHeader:
      "La console hospitalière est une agrégation des horaires des départements de votre hôpital qui utilisent Tolvane pour la gestion d'horaires.",
    onCallFeatureConsultList: 'Consultez la liste de garde en tout temps',
    onCallFeatureFindPhysician: 'Trouvez rapidement le bon médecin',
    onCallFeatureContactPhysician: 'Joignez le médecin de garde en un seul geste',
    schedulingTitle: 'Préparez les horaires de vos médecins en moins de temps',
    schedulingHeader: 'Des horaires qui suivent les règles de votre département et que tous peuvent consulter.',
    schedulingFeatureAutomatedSchedules: 'Horaires automatisés',
    schedulingFeatureAutomatedCompiling: 'Compilation automatisée des tâches',
    schedulingFeatureSimplifiedTransfers: 'Échanges et transferts simplifiés',
    productSynchronize: 'Synchroniser votre horaire dans vos calendriers',
    productAddTask: 'Ajoutez des tâches à votre horaire de travail',
    productAddAbsence: 'Ajoutez vos absences dans votre horaire de travail',
    productShiftTrade: 'Transférez, échangez et offrez des tâches sur le babillard',
    productDescription:
      "Pour bénéficier des avantages liés à cette fonctionnalité, votre groupe doit passer au plan Standard du produit Horaire.\n\nPour plus d'information sur les avantages liés au plan Standard et les coûts reliés à ce plan.",
    productDescriptionPattern: 'plan Standard',
    billing: {
      title: 'Simplifiez votre facturation avec Quellor',
      footer: 'Appelez-nous pour en savoir plus.',
      feature: {
        facilityHeader: 'Facturez vos activités en établissement',
        facilitySchedules: 'Tâches de votre horaire',
        facilityMeetings: 'Réunions',
        facilityTeaching: 'Enseignement',
        facilityOther: 'Autres activités',
        facilityAttendance: 'Présences',
        companyHeader: 'Une équipe qui s’occupe de votre facturation',
        companyFacility: 'Facturation pour tous vos établissements',
        companyFunctionalities: 'Des outils simples',
        companyServices: 'Un service personnalisé',
      },
    },
    booking: {
      title: 'Laissez vos patients prendre leurs rendez-vous',
      header:
        'Vos patients choisissent le moment qui leur convient, et votre personnel passe moins de temps au téléphone.',
      productName: 'Prise de rendez-vous\npatient',
      feature: {
        manageAllAppointments: 'Tous vos rendez-vous au même endroit',
        confirmationsReminders: 'Confirmations et rappels automatisés',
        patientBooking: 'Prise de rendez-vous en ligne par les patients',
      },
    },
    group: {
      title: 'Consultez l’horaire de votre groupe où que vous soyez',
      footer: 'Appelez-nous pour ajouter votre groupe à l’application.',
      productName: 'Gestion d’horaires\npour médecins',
      feature: {
        synchronizeCalendar: 'Synchronisez votre horaire avec vos calendriers',
        manageSchedule: 'Gérez facilement l’horaire de votre groupe',
      },
    },
    message: {
      title: 'Joignez vos collègues rapidement, en toute sécurité',
      footer: 'Appelez-nous pour en savoir plus.',
      productName: 'Communication\nsécurisée',
      feature: {
        communicateInstantly: 'Communiquez instantanément avec vos collègues',
        askSpecialist: 'Demandez l’avis d’un spécialiste',
      },
    },
    onCall: {
      title: 'Sachez qui est de garde dans votre hôpital',
      header:
        "La console hospitalière est une agrégation des horaires des départements de votre hôpital qui utilisent Tolvane pour la gestion d'horaires.",
      productName: 'Gestion de la\ncapacité clinique',
      feature: {
        consultList: 'Consultez la liste de garde en tout temps',
        findPhysician: 'Trouvez rapidement le bon médecin',
        contactPhysician: 'Joignez le médecin de garde en un seul geste',
      },
    },
    scheduling: {
      title: 'Préparez les horaires de vos médecins en moins de temps',
      header: 'Des horaires qui suivent les règles de votre département et que tous peuvent consulter.',
      productName: 'Gestion d’horaires\npour médecins',
      feature: {
        automatedSchedules: 'Horaires automatisés',
        automatedCompiling: 'Compilation automatisée des tâches',
        simplifiedTransfers: 'Échanges et transferts simplifiés',
      },
    },
    legacyMobileMigration: {
      button: 'Accéder à la nouvelle application',
      title: "Cette version de l'appli mobile n'est plus disponible.",
      subtitle: 'Utilisez la nouvelle appli mobile pour continuer.',
    },
    betaMessaging: {
      button: 'Ouvrir ma nouvelle messagerie',
      title: 'Retrouvez désormais votre messagerie dans la nouvelle application TOLVANE!',
      subtitle: "Ne vous en faites pas, vos messages restent disponibles dans la Messagerie archivée dans l'app Web.",
    },
    betaConsole: {
      button: 'Ouvrir ma nouvelle Console',
      title: 'Votre Console est désormais dans la nouvelle application TOLVANE!',
      subtitle: 'Accédez à la liste de garde de votre hôpital dans sa version bonifiée.',
    },
    product: {
      synchronize: 'Synchroniser votre horaire dans vos calendriers',
      addTask: 'Ajoutez des tâches à votre horaire de travail',
      addAbsence: 'Ajoutez vos absences dans votre horaire de travail',
      shiftTrade: 'Transférez, échangez et offrez des tâches sur le babillard',
      description:
        "Pour bénéficier des avantages liés à cette fonctionnalité, votre groupe doit passer au plan Standard du produit Horaire.\n\nPour plus d'information sur les avantages liés au plan Standard et les coûts reliés à ce plan.",
      descriptionPattern: 'plan Standard',
    },
    dashboardBoxes: { message: 'Messagerie sécurisée' },
  },
};
