#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/Time.h"

namespace platform {

struct Question {
    std::string title, message;
    std::vector<std::string> buttons;
    bool isSheet = false;              // can be left without a choice
    std::optional<std::string> field;  // a text to edit
};

struct Answer {
    int button = 0;  // from 1; 0 when it was left without a choice
    std::string text;
};

/// Asks the player in the device's own windows, one after the other. Without the service nothing shows, and
/// no answer comes.
class Prompt : public core::Object {
public:
    virtual bool isSupported() const = 0;
    [[nodiscard]] virtual Job ask(const Question& question, Callback<Answer> done) = 0;

    enum class Rated { YES, LATER, DECLINED, CANCELLED };
    struct RateTexts {
        std::string title, message, rate, later, decline;
    };
    [[nodiscard]] virtual Job askToRate(const RateTexts& texts, Callback<Rated> done) = 0;
};

}  // namespace platform
