#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/RaceLook.h"

namespace game {

/// What the dialogs of both races are made of.
class RaceDialog : public EventDialog {
protected:
    explicit RaceDialog(const RaceLook& race)
        : EventDialog(theRace()->tableArt(race.eventType), race.marksArt()), _race(race) {}

    /// Who comes back to the game finds the map, as if he had never opened it.
    void onDialogShowEnd() override;
    virtual bool outlastsAbsence() const { return false; }

    /// In the race's own frame.
    DialogLook raceLook(StaticMovieName movie, double height, std::string title) const;
    /// Without a frame, over the whole screen.
    DialogLook pageLook() const;

    // Words for `fill`. The place is the middle, or the ground on which somebody stands.

    /// Of the race. When it is over, it says so, and the question marks go.
    void addTimer(Point middle);
    /// With something to do, it has a question mark.
    Group* addLeague(Point middle, double scale, Callback<> onTap = {});
    Group* addTarget(Point middle, double scale, Callback<> onTap = {});
    Movie* addHost(const std::vector<MovieName>& hosts, Point ground, double scale = 1);

    /// Opens when this one has gone, before all that waits.
    void followWith(std::function<void()> next);
    void onRemove() override;

    const RaceLook& _race;

private:
    void addQuestionMark(Group* plate, Point place, const Callback<>& onTap);
    void onTimeOver(Point middle);

    std::vector<Ref<Group>> _questions;
    std::function<void()> _next;
};

/// One without a frame, over the whole screen.
class RacePage : public RaceDialog {
protected:
    using RaceDialog::RaceDialog;

    DialogLook look() const override { return pageLook(); }
    void tweenDialog() override;
    void tweenPanelOut() override { fadeOut(); }
};

}  // namespace game
