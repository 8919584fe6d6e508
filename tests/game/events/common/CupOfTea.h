#pragma once
#include "core/Time.h"
#include "game/app/saves/SavedSlice.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/common/EventIcon.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/tools/Clocks.h"
#include "game/names/levelMap.h"
#include "game/rewards/Bonus.h"

namespace game {

/// A run of the event, as the studio has configured it.
struct TeaConfig {
    int run = 0, availableFromLevel = 0;
    Date startDate{NAN}, endDate{NAN};

    static constexpr auto fields =
        record<&TeaConfig::run, &TeaConfig::availableFromLevel, &TeaConfig::startDate, &TeaConfig::endDate>();

    static TeaConfig read(const Value& config) {
        const auto tea = fromValue<TeaConfig>(config);
        if (!(tea.startDate < tea.endDate)) throw Error("The tea has no usable dates");
        return tea;
    }
};

/// An event as small as one can be, to be copied: for some days the map has a cup of tea, with a bomb in it,
/// once a run. A real one has a room, and files for its parts: the card alone stands in TeaEvent.cpp.
class TeaManager : public SavedSlice<TeaManager>, public IEventsManager {
public:
    TeaManager() : SavedSlice({field<&TeaManager::teaRun>(), field<&TeaManager::isTeaTaken>()}) {}
    static TeaManager* getInstance() { return singleton<TeaManager>(); }

    bool isOffered() const { return IsEventReady() && !isTeaTaken; }
    Date end() const { return _config->endDate; }
    void take() {
        if (!isOffered()) return;
        isTeaTaken = true;
        grant({{"bomb1", 1}}, {.location = "tea"});  // which saves both
        EventMap::get().updateIcons();
    }

    int teaRun = 0;  // no other saved field of the game is called so
    bool isTeaTaken = false;

private:
    bool isReady() const override {
        const Date now = serverTime();
        return _config && _config->startDate <= now && now < _config->endDate &&
               data().maxDoneLevel() >= _config->availableFromLevel;
    }
    void refreshEventData() override {
        _config.take(eventConfig("tea_config"));
        if (!isReady() || _config->run == teaRun) return;
        teaRun = _config->run;
        isTeaTaken = false;
        data().write();
    }

    KeptConfig<TeaConfig> _config;
};

class TeaDialog : public FrondelDialog {
    DialogLook look() const override {
        return {.frame = TITLED_FRAME, .title = getText("congrats_all_levels")};
    }
    void fill() override {
        addText(getText("free_bonus_desc"));
        addButton(GreenLargeButton, {.text = getText("BTN_OK")}, on<&TeaDialog::claim>(this));
    }
    void claim() {
        TeaManager::getInstance()->take();
        forceClose();
    }
};

class TeaIcon : public EventIcon {
public:
    TeaIcon() : EventIcon("tea") {}

private:
    EventFace face() const override {
        return {.picture = levelMap::music_box_icon, .end = onDevice(TeaManager::getInstance()->end())};
    }
    void onTap() override { showDialog<TeaDialog>(this); }
};

inline Event teaEvent() {
    return {.name = "tea",
            .manager = the<TeaManager>,
            .saved = {the<TeaManager>},
            .configs = {"tea_config"},
            .icons = {{"tea",
                       [](IconColumn&) -> QuickView* {
                           return TeaManager::getInstance()->isOffered() ? make<TeaIcon>() : nullptr;
                       }}},
            .dialogs = {{"tea", [](Owner& map) {
                             return TeaManager::getInstance()->isOffered() && showDialog<TeaDialog>(&map);
                         }}}};
}

}  // namespace game
