#pragma once
#include <optional>

#include "core/Record.h"
#include "game/calendar/IEventsManager.h"

namespace game {

struct HelpUkraineDialogConfig {
    bool enabled = false;
    std::string url;
    bool enabledDialog = false, enabledIcon = false;

    static constexpr auto fields =
        record<&HelpUkraineDialogConfig::enabled, &HelpUkraineDialogConfig::url,
               &HelpUkraineDialogConfig::enabledDialog, &HelpUkraineDialogConfig::enabledIcon>();
};

/// An appeal for donations, which the server can switch on: a dialog that shows once, and an icon on the map.
/// It is refreshed with the events.
class HelpUkraineDialogManager : public Object, public IEventsManager {
public:
    static HelpUkraineDialogManager* getInstance() { return singleton<HelpUkraineDialogManager>(); }

    bool isDialogEnabled() const { return IsEventReady() && _config->enabledDialog; }
    bool isIconEnabled() const { return IsEventReady() && _config->enabledIcon; }

    /// Where one can give.
    void openPage() const;

protected:
    bool isReady() const override { return _config && _config->enabled; }
    void refreshEventData() override;

private:
    std::optional<HelpUkraineDialogConfig> _config;
};

}  // namespace game
