#pragma once
#include "engine/ui/ListRow.h"
#include "game/events/seasonPass/season/LadderState.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/ArtName.h"

namespace game {

class SeasonPassMainDialog;
class TouchEffectContainer;

/// What the list of the ladder has of a row. The names of the kinds are the list's, too.
struct LadderRow : Object {
    static constexpr std::string_view CAP = "first", STEP = "default", BANK = "bonus_bank", FOOT = "last";

    LadderRow(std::string_view kind, int segment = -1) : kind(kind), segment(segment) {}

    const std::string_view kind;
    const int segment;
    LadderStepState state = {};  // as it is shown
};

/// The ground above the first and below the last step.
class SeasonPassGroundRow : public ListRow {
public:
    SeasonPassGroundRow(SeasonPassMainDialog* ladder, StaticMovieName ground, double height)
        : ListRow(height), _ladder(ladder), _ground(ground) {}
    void show(Object* row) override;

private:
    SeasonPassMainDialog* _ladder;  // in which it lies
    StaticMovieName _ground;
};

/// A step: its number, and its two prizes, which speak to the ladder when they are tapped.
class SeasonPassSegmentRow : public ListRow {
public:
    static constexpr double HEIGHT = 480;

    explicit SeasonPassSegmentRow(SeasonPassMainDialog* ladder) : ListRow(HEIGHT), _ladder(ladder) {}
    void show(Object* row) override;

    Group* cell(bool isFree) const { return isFree ? _free : _paid; }

    // Movements. Afterwards the row is shown anew.
    void open();
    void growLine();
    void unlock();

private:
    Group* createCell(SeasonPassPrize prize, PrizeState state);
    void givesWay(Group* cell);
    Node* add(Node* part, Point place = {});
    void addNumber(int segment);
    void play(MovieName name, Group* parent, Point place, double delay = 0);

    SeasonPassMainDialog* _ladder;  // in which it lies
    Ref<Group> _middle, _free, _paid;
    Ref<Node> _line;
    std::vector<Ref<TouchEffectContainer>> _presses;  // of both cells
};

/// The bank: how full it is, and what that is good for.
class SeasonPassBonusBankRow : public ListRow {
public:
    static constexpr double HEIGHT = 820;

    explicit SeasonPassBonusBankRow(SeasonPassMainDialog* ladder) : ListRow(HEIGHT), _ladder(ladder) {}
    void show(Object* row) override;

    /// Its bar grows to what it holds now.
    void rise();

private:
    void addBar(Group* middle);
    int shownDiamonds() const;
    void onTap();

    SeasonPassMainDialog* _ladder;  // in which it lies
    Ref<Node> _filling, _diamond;
    Ref<SmartTextField> _count;
    Ref<Movie> _lock;
};

}  // namespace game
