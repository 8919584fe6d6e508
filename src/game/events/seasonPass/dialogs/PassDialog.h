#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/look/PassArt.h"
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"

namespace game {

/// A dialog of the season pass, in the dress of its season.
class PassDialog : public EventDialog {
public:
    explicit PassDialog(const PassLook& pass)
        : PassDialog(pass, SeasonPassResourceManager::getInstance()->artOf(pass)) {}

    const PassLook& pass() const { return _pass; }
    // Nothing before they are loaded.
    LibraryFrondel* art() const { return game::eventLibrary(_set); }
    Atlas* atlas() const { return game::eventAtlas(_set); }

protected:
    static Season& season() { return theSeasonPass()->season(); }
    bool isStillDue() const override { return art(); }

    /// For `look`: with the season's pictures and letters.
    DialogLook dressed(DialogLook look) const;

    // Words for `fill`.

    /// When the season is over, or another has begun.
    void closeWithSeason();
    struct CountdownLook {
        double maxWidth, size;
        uint32_t color = 0xCF8E47;
    };
    /// To the season's end. Dashes as long as nobody knows the time.
    void addCountdown(Point middle, const CountdownLook& look);
    TouchButton* addPassButton(const PassButton& look, Point middle, Callback<> act);
    Movie* addMovie(MovieName name, Point place, double scale = 1);
    /// At both sides of the frame, for the season that has them.
    void addLanterns(MovieName name);

private:
    PassDialog(const PassLook& pass, ResourceLoadLibrary set)
        : EventDialog(set), _pass(pass), _set(std::move(set)) {}

    const PassLook& _pass;
    ResourceLoadLibrary _set;
};

/// One over the whole screen, without a frame. The middle of its upper edge is 0 0.
class PassStage : public PassDialog {
public:
    using PassDialog::PassDialog;

protected:
    DialogLook look() const override { return dressed({.closedBy = ClosedBy::BACK_KEY, .phoneScale = 1}); }
    void adaptDialogSize() override;
    void tweenDialog() override { fadeIn(0.25); }
    void tweenPanelOut() override { fadeOut(); }
};

}  // namespace game
