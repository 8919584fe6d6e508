/*
 * Edits the three star thresholds in the level and shows below each percent how many pieces it
 * means. Typed and stepped values all pass through change, which stores them, updates the input
 * and recomputes the counts.
 */
#include "game/editor/goals/StarsPanel.h"

#include "game/board/Goals.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void StarsPanel::build() {
    createContent(nullptr, _place);
    // Three zeros stand for no percents, so defaults replace them in the level.
    if (!_level.starsScoreLevel && _level.percents == std::array{0, 0, 0}) return setDefaultValues();
    draw();
}

void StarsPanel::setDefaultValues() {
    _level.percents = _level.starsScoreLevel ? std::array{1000, 2000, 4000} : std::array{100, 125, 150};
    for (const auto& input : _inputs) free(input);
    for (const auto& count : _counts) free(count);
    draw();
}

void StarsPanel::draw() {
    constexpr double PITCH = 370, WIDTH = 340, HEIGHT = 130;
    const int step = _level.starsScoreLevel ? 10 : 5;
    for (int star = 0; star < std::ssize(_inputs); ++star) {
        const std::string title = join(star + 1, _level.starsScoreLevel ? " Star Score" : " star %");
        _inputs[star] = addChild(make<EditorNumberInput>(
            Rectangle{star * PITCH, 0, WIDTH, HEIGHT}, title,
            on(this, [=, this](int way) { change(star, _level.percents[star] + way * step); }),
            on(this, [=, this](int value) { change(star, value); })));
        _counts[star] = addChild(makeTextAround({star * PITCH + WIDTH / 2, HEIGHT + 30}, "", 34));
        // Fills the new fields through the same path as an edit.
        change(star, _level.percents[star]);
    }
}

void StarsPanel::change(int star, int value) {
    _level.percents[star] = std::max(0, value);
    _inputs[star]->updateData(_level.percents[star]);
    updateCounts();
}

void StarsPanel::updateCounts() {
    int64_t total = 0;
    for (const Goal& goal : goalsOf(_level)) total += goal.goalCount;
    // On the first draw, change runs before the later fields exist, so empty ones are skipped.
    // With 40 pieces, 125 percent gives 5000 / 100 = 50; fractions are cut.
    for (size_t star = 0; star < _counts.size(); ++star)
        if (_counts[star])
            _counts[star]->setText(
                _level.starsScoreLevel ? "" : join("count ", total * _level.percents[star] / 100));
}

}  // namespace game
