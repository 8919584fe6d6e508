/*
 * Writes how far the player got with the consent question, and the answer, to the server. Steps
 * and answers arrive as events and become records; write lets one request run at a time and holds
 * the newest record meanwhile. While no id is saved a record is created on the server, and
 * afterwards it is updated.
 */
#include "game/mobile/consent/ConsentStepLogger.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/DateUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/consent/ConsentManager.h"

namespace game {

namespace {

constexpr int PLAYER_NEED_TO_SHOW = -9, PLAYER_SUCCESS_ACTION = -8;  // among a new player's first steps

struct ConsentStep {
    std::string_view message;
    int number = -1;
    std::optional<int> initStep = {};
};

constexpr ConsentStep CONSENT_STEPS[] = {
    {ConsentManager::NEED_TO_SHOW, 0, PLAYER_NEED_TO_SHOW},
    {ConsentManager::START_OPENING, 1},
    {ConsentManager::OPENED, 2},
    {ConsentManager::ACCEPT_ALL, 3, PLAYER_SUCCESS_ACTION},
    {ConsentManager::SAVE, 5, PLAYER_SUCCESS_ACTION},
};

}  // namespace

void ConsentStepLogger::init() {
    listen(ConsentManager::getInstance()->log, on<&ConsentStepLogger::onStep>(this));
    listen(app()->privacyManager->consentResponseLogEvent, on<&ConsentStepLogger::onAnswer>(this));
}

void ConsentStepLogger::onStep(Object*, const std::string& message) {
    const auto* known = std::ranges::find(CONSENT_STEPS, message, &ConsentStep::message);
    // An unknown message is written as step -1, without an entry among the first steps.
    const ConsentStep step = known == std::end(CONSENT_STEPS) ? ConsentStep{} : *known;
    if (step.initStep) CloudLog::logInitStep(*step.initStep);
    _consentStep = step.number;
    write(Value::record({{"initStep", _consentStep}}));
}

void ConsentStepLogger::onAnswer(Object*, bool isAccepted) {
    // Sent with the last step, as this may replace a step's record that is still waiting.
    write(Value::record({{"initStep", _consentStep}, {"accepted", isAccepted}}));
}

void ConsentStepLogger::write(Value record) {
    if (std::exchange(_isLogRequest, true)) {
        // Only the newest waits: if steps 0, 1 and 2 come quickly, 0 is sent, 1 is replaced and 2
        // follows.
        _waiting = std::move(record);
    } else if (appData()->consentObjectID.empty()) {
        create(std::move(record));
    } else {
        const auto ended = on<&ConsentStepLogger::onRequestEnded>(this);
        app()->parseDB->updateConsentRecord(appData()->consentObjectID, record, ended, ended);
    }
}

/// One that fails is kept by the server's side of the game, and sent later.
void ConsentStepLogger::create(Value record) {
    record["type"] = "personalisedAds";
    record["playerId"] = Parse::pointer("Player", appData()->playerId());
    record["acceptionDateUTC"] = DateUtil::toW3CDTF(TimeUtils::now());
    const auto onCreated = [this](const Value& reply) {
        // The id has to be stored before the waiting record goes out, or that would create a
        // second one.
        appData()->consentObjectID = reply["objectId"].text();
        appData()->write();
        onRequestEnded();
    };
    app()->parseDB->createConsentRecord(record, on(this, onCreated),
                                        on<&ConsentStepLogger::onRequestEnded>(this));
}

// Runs after a failure too, or one failed request would block those that follow. The flag falls
// first, since write would otherwise put the record back to wait.
void ConsentStepLogger::onRequestEnded() {
    _isLogRequest = false;
    if (const auto record = std::exchange(_waiting, {})) write(*record);
}

}  // namespace game
