#include "game/app/AppData.h"

#include <numeric>

#include "game/app/Config.h"
#include "game/app/saves/IAppDataDriven.h"
#include "game/app/saves/SavedField.h"
#include "game/kit/device/FreeSpaceManager.h"
#include "game/kit/texts/LanguageData.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/App.h"
#include "platform/Files.h"

namespace game {

namespace {

constexpr const char* STORE = "kvl";
constexpr const char* WAS_PLAY = "wasPlay";
constexpr int LETTERS_OF_ID = 3;

}  // namespace

void AppData::build() {
    sharedObject = global<platform::Stores>()->open(STORE);
    Context::current().leaving.addListener(on<&AppData::save>(this));
}

bool AppData::isNew() const { return sharedObject->wasReadable() && stored(WAS_PLAY).isNone(); }

void AppData::initialize() {
    initAppDataDriven();
    defineFirstLaunchTime();
    if (isNew()) {
        sharedObject->set(WAS_PLAY, true);
        clear();
    } else {
        convertOldDataToNew();
        read();
        removeWrongStarsData();
    }
}

void AppData::defineFirstLaunchTime() {
    const double created = global<platform::Files>()->storageCreated();
    const bool isFirst = created <= 0 && stored("firstlaunch").isNone();
    sharedObject->set("firstlaunch", isFirst);
    // Where the device doesn't know, the time of the very first start goes on to count. It never lies ahead,
    // also on a clock that was set back.
    const double now = TimeUtils::now().milliseconds;
    if (created > 0 || isFirst)
        sharedObject->set("firstlaunchtime", created > 0 ? std::min(created, now) : now);
}

void AppData::read() {
    for (const auto& field : savedFields()) field.read(*this, sharedObject);
    checkFields();
    _unreadSlices = forEachSlice(&IAppDataDriven::read);
}

/// What no single value can tell.
void AppData::checkFields() {
    stars.resize(Config::LEVEL_COUNT);
    scores.resize(Config::LEVEL_COUNT);
    std::erase(consentDataRecordedOffline, Value());  // none stands where one was sent
    setCurrLangNum(_currLangNum);
    setPlayerId(std::exchange(_playerId, ""));  // now those who wait for it hear of it
}

void AppData::write(Callback<> onDisk) {
    _isWriteDue = true;
    if (onDisk) _askers.push_back(std::move(onDisk));
}

void AppData::tryFlush() { _isFlushDue = true; }

void AppData::onDeactivate() {
    if (notFlushed) tryFlush();
}

void AppData::save() {
    if (!_isWriteDue && !_isFlushDue) return;
    // First: what is asked for meanwhile is another save, and what fails isn't tried again in every frame.
    _isFlushDue = false;
    auto askers = std::exchange(_askers, {});
    if (std::exchange(_isWriteDue, false)) storeFields();
    const auto flushed = [this, askers = std::move(askers)](bool isWritten) { onFlushed(isWritten, askers); };
    sharedObject->flushLater(on(this, flushed));
    // In the background there may be no later.
    if (!global<platform::App>()->isInForeground()) sharedObject->flush();
    FreeSpaceManager::check(sharedObject);
}

void AppData::onFlushed(bool isWritten, const std::vector<Callback<>>& askers) {
    const bool isKnown = std::exchange(notFlushed, !isWritten);
    if (isWritten) {
        for (const auto& asker : askers) guarded([&] { asker(); });
        return;
    }
    _askers.insert(_askers.begin(), askers.begin(), askers.end());
    FreeSpaceManager::tellOfFailure();
    // A full device is nothing that the studio could mend.
    if (!isKnown && !FreeSpaceManager::isSpaceLowForSO(sharedObject))
        throw Error("The saved state can't be written");
}

void AppData::storeFields() {
    _maxDoneLevel = std::min(_maxDoneLevel, Config::LEVEL_COUNT);
    for (const auto& field : savedFields()) field.write(*this, sharedObject);
    forEachSlice(&IAppDataDriven::write, _unreadSlices);
}

/// A feature that fails takes no other with it. Tells which ones have failed.
AppData::Slices AppData::forEachSlice(void (IAppDataDriven::*act)(), const Slices& except) {
    Slices failed;
    for (const auto& slice : _appDataDrivenList) {
        if (std::ranges::find(except, slice) != except.end()) continue;
        bool isDone = false;
        guarded([&] {
            (slice.get()->*act)();
            isDone = true;
        });
        if (!isDone) failed.push_back(slice);
    }
    return failed;
}

const Value& AppData::stored(std::string_view key) const {
    static const Value NONE;
    const Value* value = sharedObject->find(key);
    return value ? *value : NONE;
}

void AppData::store(std::string_view key, Value value) {
    sharedObject->set(key, std::move(value));
    tryFlush();
}

void AppData::setBooster(int& booster, int count, EventSender<>& changed) {
    if (count < booster) boosterSpent.dispatch();
    booster = std::max(0, count);
    changed.dispatch();
}

void AppData::setCollectibleCount(int count) {
    _collectibleCount = count;
    collectibleChanged.dispatch();
}

void AppData::setMaxDoneLevel(int level) {
    if (level != _maxDoneLevel) {
        maxDonePlayCount = 0;
        _maxDoneLevel = level;
        write();
    }
    maxDoneLevelChanged.dispatch();
}

void AppData::setPlayerId(const std::string& id) {
    _playerId = id;
    onPlayerIdChanged.dispatch();
}

std::string AppData::userName() const {
    if (!isDefaultUserName()) return _userName;
    return _playerId.empty() ? "Player_default" : join("Player", firstUnits(_playerId, LETTERS_OF_ID));
}

void AppData::setUserName(const std::string& name) {
    _userName = name;
    userNameChanged.dispatch();
}

void AppData::setCurrLangNum(int number) {
    _currLangNum = number >= 0 && number < LANGUAGE_COUNT ? number : ENGLISH;
}

int AppData::getTotalStarCount() const { return std::reduce(stars.begin(), stars.end()); }

std::vector<AppData::LevelStars> AppData::getLevelsStars() const {
    std::vector<LevelStars> levels;
    for (const int count : stars) levels.push_back({count, static_cast<int>(levels.size()) + 1});
    return levels;
}

}  // namespace game
