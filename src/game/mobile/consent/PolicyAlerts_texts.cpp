/*
 * Holds the wording of the three alerts in seven languages, as constant tables that
 * PolicyAlerts::ask() searches by the two letters of a language. A row has the language, the
 * title, the message and up to three buttons. The handlers know a button by its place in the row
 * and not by its text, so the order must be the same in all languages and can change only together
 * with the handlers. The English row has to stay first, because it serves for languages that have
 * no row.
 */
#include "game/mobile/consent/PolicyAlerts.h"

namespace game {

// The places match the enum in onAcceptanceAnswered(): 1 confirms, 2 opens the terms, 3 opens the
// policy, and after 2 or 3 the question returns. A device set to "it-IT" gets the last row, one
// set to "pl" the first. Another language needs a higher count in Translations as well. A count
// above the number of rows would leave an empty row at the end, and a device that names no
// language would then find that one instead of English.
const PolicyAlerts::Translations PolicyAlerts::ACCEPTANCE{{
    {"en",
     "Important",
     "Please confirm that you're over the age of sixteen and have read, understood and accepted TeskStudio's "
     "Terms of Service and Privacy Policy.",
     {"Confirm", "Terms of Service", "Privacy Policy"}},
    {"nl",
     "Belangrijk",
     "Bevestig dat u ouder bent dan zestien jaar en de Servicevoorwaarden en het Privacybeleid van "
     "TeskStudio hebt gelezen, begrepen en geaccepteerd.",
     {"Bevestigen", "Servicevoorwaarden", "Privacybeleid"}},
    {"de",
     "Wichtig",
     "Bitte bestätige, dass du über sechzehn Jahre alt bist und die Nutzungsbedingungen und "
     "Datenschutzbestimmungen von TeskStudio gelesen, verstanden und akzeptiert hast.",
     {"Bestätigen", "Nutzungsbedingungen", "Datenschutzrichtlinie"}},
    {"fr",
     "Important",
     "Veuillez confirmer que vous avez plus de seize ans et que vous avez lu, compris et accepté les "
     "conditions d'utilisation et la politique de termes de service de TeskStudio.",
     {"Confirmer", "Termes de service", "Politique de Confidentialité"}},
    {"es",
     "Importante",
     "Confirma que tienes más de dieciséis años y que has leído, entendido y aceptado las Condiciones de "
     "servicio y la Política de privacidad de TeskStudio.",
     {"Confirmar", "Condiciones de servicio", "Política de privacidad"}},
    {"pt",
     "Importante",
     "Confirme se você tem mais de dezesseis anos, se leu, entendeu e aceitou os Termos de serviço e as "
     "Política de Privacidade do TeskStudio.",
     {"Confirme", "Termos de serviço", "Política de Privacidade"}},
    {"it",
     "Importante",
     "Conferma di aver compiuto 16 anni e di aver letto e accettato le condizioni di servizio e la politica "
     "sulla privacy di TeskStudio.",
     {"Confermare", "Condizioni di servizio", "Informativa sulla privacy"}},
}};

// Two buttons: the third place stays empty and ask() leaves it out. Number 1 opens the policy and
// "OK" just closes the alert, but both store the new date, since onUpdateAnswered() saves before
// it looks at the number.
const PolicyAlerts::Translations PolicyAlerts::UPDATE{{
    {"en", "Important", "Our Privacy Policy has been updated.", {"Privacy Policy", "OK"}},
    {"nl", "Belangrijk", "Ons privacybeleid is bijgewerkt.", {"Privacybeleid", "OK"}},
    {"de", "Wichtig", "Unsere Datenschutzrichtlinie wurde aktualisiert.", {"Datenschutzrichtlinie", "OK"}},
    {"fr",
     "Important",
     "Notre politique de confidentialité a été mise à jour.",
     {"Politique de Confidentialité", "OK"}},
    {"es", "Importante", "Nuestra política de privacidad fue actualizada.", {"Política de privacidad", "OK"}},
    {"pt", "Importante", "Nossa Política de Privacidade foi atualizada.", {"Política de Privacidade", "OK"}},
    {"it",
     "Importante",
     "La nostra politica sulla privacy è stata aggiornata.",
     {"Informativa sulla privacy", "OK"}},
}};

// Reading comes first and changing second, because showPrivacySettings() compares with 2 before it
// runs the callback. If a translation swapped them, its buttons would do each other's work without
// any error to show it.
const PolicyAlerts::Translations PolicyAlerts::SETTINGS{{
    {"en",
     "Privacy Settings",
     "Read our Privacy Policy or change or revoke your consent for personalized ads.",
     {"Read Privacy Policy", "Change/Revoke Consent"}},
    {"nl",
     "Privacy instellingen",
     "Lees ons Privacybeleid of wijzig of herroep uw toestemming voor gepersonaliseerde advertenties.",
     {"Lees Privacybeleid", "Toestemming wijzigen/intrekken"}},
    {"de",
     "Datenschutzeinstellungen",
     "Lesen Sie unsere Datenschutzrichtlinie oder ändern oder widerrufen Sie Ihre Zustimmung für "
     "personalisierte Anzeigen.",
     {"Lesen Sie die Datenschutzrichtlinie", "Zustimmung ändern/widerrufen"}},
    {"fr",
     "Paramètres de confidentialité",
     "Lisez notre politique de confidentialité ou modifiez ou révoquez votre consentement pour les annonces "
     "personnalisées.",
     {"Lire la politique de confidentialité", "Modifier/révoquer le consentement"}},
    {"es",
     "Anuncios personalizados",
     "Lea nuestra política de privacidad o cambie o revoque su consentimiento para anuncios personalizados.",
     {"Lea la política de privacidad", "Cambiar/revocar consentimiento"}},
    {"pt",
     "Configurações de privacidade",
     "Leia nossa Política de Privacidade ou altere ou revogue seu consentimento para anúncios "
     "personalizados.",
     {"Leia a Política de Privacidade", "Alterar/revogar consentimento"}},
    {"it",
     "Impostazioni della privacy",
     "Leggi la nostra politica sulla privacy o modifica o revoca il tuo consenso per gli annunci "
     "personalizzati.",
     {"Leggi l'informativa sulla privacy", "Modifica/Revoca consenso"}},
}};

}  // namespace game
