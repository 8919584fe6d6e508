#include "ads/QZMobileUtils.h"

#include "core/Context.h"
#include "core/Json.h"
#include "core/Text.h"
#include "platform/Device.h"
#include "platform/Notifications.h"
#include "platform/Prompt.h"
#include "platform/Reports.h"

namespace game {

using namespace core;

namespace {

constexpr std::string_view NO_ID = "00000000";

struct Services {
    BuildConfig* config = nullptr;
    QZMobileUtils::Handlers handlers;
    bool isPolicyAccepted = false;
};

Services& services() { return *singleton<Services>(); }

/// What isn't JSON is no payload of ours.
void onPushTapped(const std::string& text) {
    if (const auto payload = parseJson(text)) services().handlers.pushSelected(*payload);
}

}  // namespace

void QZMobileUtils::init(BuildConfig& config, Handlers handlers) {
    services().config = &config;
    services().handlers = std::move(handlers);
    if (auto* notifications = global<platform::Notifications>()) {
        notifications->pushToken.addListener(
            always([](Object*, const std::string& token) { services().handlers.pushRegistered(token); }));
        notifications->listenToPushes(always(onPushTapped));
    }
}

bool QZMobileUtils::isPPAccepted() { return services().isPolicyAccepted; }
void QZMobileUtils::setPPAccepted(bool isAccepted) { services().isPolicyAccepted = isAccepted; }

void QZMobileUtils::showAlert(std::string_view message, std::string_view title, std::string_view closeLabel,
                              std::string_view otherLabel, Callback<int> closeHandler) {
    auto* prompt = global<platform::Prompt>();
    if (!prompt) return;
    platform::Question question;
    question.title = title;
    question.message = message;
    question.buttons.emplace_back(closeLabel);
    if (!otherLabel.empty()) question.buttons.emplace_back(otherLabel);
    const auto answered = [closeHandler](const platform::Answer& answer) { closeHandler(answer.button - 1); };
    prompt->ask(question, always(answered)).detach();
}

std::optional<std::string> QZMobileUtils::getDeviceID() {
    const auto& id = global<platform::Device>()->facts().uniqueId;
    return id && *id != NO_ID ? id : std::nullopt;
}

std::string QZMobileUtils::getDeviceModel() {
    const platform::DeviceFacts& facts = global<platform::Device>()->facts();
    return join(facts.manufacturer, " ", facts.product);
}

void QZMobileUtils::registerPlayerID(std::string_view playerID) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->setCustomer(playerID);
}

}  // namespace game
