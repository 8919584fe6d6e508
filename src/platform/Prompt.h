#pragma once
#include <optional>
#include <string>
#include <vector>

#include "platform/Time.h"

namespace platform {

struct Question {
    std::string title{}, message{};
    std::vector<std::string> buttons{};
    bool isSheet = false;                // can be left without a choice
    std::optional<std::string> field{};  // a text to edit
    std::string placeholder{};           // stands pale in the field while that is empty
};

struct Answer {
    int button = 0;  // from 1; 0 when it was left without a choice
    std::string text{};
};

/// Asks the player in the device's own windows, one after the other. Without the service nothing shows, and
/// no answer comes.
class Prompt : public core::Object {
public:
    virtual bool isSupported() const = 0;
    /// Whether questions may have a text to edit.
    virtual bool canEdit() const = 0;
    [[nodiscard]] virtual Job ask(const Question& question, Callback<Answer> done) = 0;

    enum class Rated { CANCELLED, YES, LATER, DECLINED };  // as the buttons are numbered
    struct RateTexts {
        std::string title = "Do you like the game?", message = "Please rate it in the store.";
        std::string rate = "Rate it", later = "Later", decline = "No, thanks";
    };
    /// Whoever asks also opens the store's page.
    [[nodiscard]] virtual Job askToRate(const RateTexts& texts, Callback<Rated> done) = 0;
};

}  // namespace platform
