/*
 * Fetches the texts of the privacy notice and cuts its one sentence at the marks for the two
 * documents, so that their names can stand as links between the pieces.
 */
#include "game/mobile/privacy/PrivacyPolicyLocalizationProvider.h"

#include "core/Text.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/texts/Language.h"

namespace game {

PrivacyPolicyLocalizationData PrivacyPolicyLocalizationProvider::getTexts() {
    const auto text = [language = GamePlayConfig::getDeviceLanguage()](TextKey key) {
        return Language::getTextIn(language, key);
    };
    // The documents stand at [x] and [y].
    const std::string sentence = core::replaceAll(text("privacy_notice_message"_text), "[y]", "[x]");
    auto parts = core::split(sentence, "[x]");
    // Three parts must exist below: missing ones are added empty, and those beyond the third are
    // dropped.
    parts.resize(3);
    return {.title = text("privacy_notice_title"_text),
            .message1Part = std::string(core::trim(parts[0])),
            .termsOfService = text("privacy_notice_terms"_text),
            .message2Part = std::string(core::trim(parts[1])),
            .privacyPolicy = text("privacy_notice_policy"_text),
            .buttonLabel = text("privacy_notice_agree"_text),
            .message3Part = std::string(core::trim(parts[2]))};
}

}  // namespace game
