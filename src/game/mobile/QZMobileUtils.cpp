#include "game/mobile/QZMobileUtils.h"

#include "core/Context.h"
#include "core/DateText.h"
#include "core/Json.h"
#include "core/Text.h"
#include "game/app/Config.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/App.h"
#include "platform/Business.h"
#include "platform/Device.h"
#include "platform/Notifications.h"
#include "platform/Prompt.h"
#include "platform/Stores.h"

namespace game {

using namespace core;

namespace {

constexpr std::string_view NO_ID = "00000000";
constexpr std::string_view IS_ACCEPTED = "pptosAccepted", ACCEPTED_DATE = "ppAcceptedDate";

QZMobileUtils::Handlers& handlers() { return *singleton<QZMobileUtils::Handlers>(); }

/// The facade's own, apart from the player's saved state.
platform::Store* store() { return global<platform::Stores>()->open("qzdata_" + Config::CONFIG().gameid); }

/// Costs nothing when all is on the disk.
void saveData() { store()->flush(); }

/// 20240301 on the first of March 2024, in UTC.
int today() { return toInt32(toNumber(replaceAll(toDateText(TimeUtils::now()).substr(0, 10), "-", ""))); }

void startAttribution(platform::Telemetry* telemetry) {
    telemetry->attributionAnswered.addListener(always(
        [](Object*, const platform::Telemetry::Answer& answer) { handlers().attributionAnswered(answer); }));
    telemetry->startAttribution({Config::CONFIG().attributionKey, Config::CONFIG().batchsenderid});
}

/// What isn't JSON is no payload of ours.
void onPushTapped(const std::string& text) {
    if (const auto payload = parseJson(text)) handlers().pushSelected(*payload);
}

void listenToPushes(platform::Notifications* notifications) {
    notifications->pushToken.addListener(
        always([](Object*, const std::string& token) { handlers().pushRegistered(token); }));
    notifications->listenToPushes(always(onPushTapped));
}

platform::Notifications* deviceReminders() {
    auto* notifications = global<platform::Notifications>();
    return notifications && notifications->isSupported() ? notifications : nullptr;
}

void logPolicyAction(std::string_view action) {
    QZMobileUtils::registerAttributionEvent("pp_action", Value::record({{"action", action}}));
}

void openPolicyPage(std::string_view action, const std::string& page) {
    logPolicyAction(action);
    if (auto* links = global<platform::Links>()) links->open(page);
}

}  // namespace

void QZMobileUtils::init(Handlers gameHandlers) {
    handlers() = std::move(gameHandlers);
    if (auto* telemetry = global<platform::Telemetry>()) startAttribution(telemetry);
    if (auto* notifications = global<platform::Notifications>()) listenToPushes(notifications);
    global<platform::App>()->background.addListener(always(saveData));  // what the disk has refused
}

bool QZMobileUtils::isPPAccepted() {
    const Value* isAccepted = store()->find(IS_ACCEPTED);
    return isAccepted && isAccepted->flag();
}

void QZMobileUtils::savePPAcceptionDate() {
    logPolicyAction("pptosAccepted");
    store()->set(IS_ACCEPTED, true);
    store()->set(ACCEPTED_DATE, today());
    saveData();
}

void QZMobileUtils::openPrivacyPolicy() {
    openPolicyPage("op_privacy_policy", Config::CONFIG().privacyPolicyPage);
}
void QZMobileUtils::openTerms() { openPolicyPage("op_terms", Config::CONFIG().termsPage); }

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

void QZMobileUtils::scheduleCustomNotification(Date date, std::string title, std::string message, int id) {
    if (auto* reminders = deviceReminders())
        reminders->schedule(id, date.milliseconds, {.title = std::move(title), .text = std::move(message)});
}

void QZMobileUtils::cancelCustomNotification(int id) {
    if (auto* reminders = deviceReminders()) reminders->cancel(id);
}

void QZMobileUtils::cancelAllNotifications() {
    if (auto* reminders = deviceReminders()) reminders->cancelAll();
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

void QZMobileUtils::registerAttributionEvent(std::string_view name, const Value& parameters) {
    if (auto* telemetry = global<platform::Telemetry>())
        telemetry->attribute(name, parameters.isNone() ? "" : toJson(parameters));
}

void QZMobileUtils::performOnOpenAttribution(std::string_view url) {
    if (auto* telemetry = global<platform::Telemetry>()) telemetry->openedWith(url);
}

}  // namespace game
