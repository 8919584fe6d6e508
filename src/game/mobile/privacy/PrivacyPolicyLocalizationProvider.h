#pragma once
#include <string>

namespace game {

/// The privacy notice in one language. Its sentence stands in rows, around the names of the two documents.
struct PrivacyPolicyLocalizationData {
    std::string title, message1Part, termsOfService, message2Part, privacyPolicy, buttonLabel;
    std::string message3Part;  // where the verb comes last
};

class PrivacyPolicyLocalizationProvider {
public:
    /// In the device's language, whatever the game is set to: one must understand what one agrees to.
    static PrivacyPolicyLocalizationData getTexts();
};

}  // namespace game
