#pragma once
#include "game/levels/PreLevelData.h"
#include "game/play/dialogs/LevelRelatedDialogBase.h"

namespace game {

struct LevelAnswer;

/// Before a level: its goals, the stars won there so far, and Play. Where Play and closing lead depends on
/// who has opened it.
class PreLevelDialog : public LevelRelatedDialogBase {
public:
    explicit PreLevelDialog(const PreLevelData& data) : LevelRelatedDialogBase(data.levelNum), _data(data) {}

private:
    DialogLook look() const override;
    void fill() override;
    void createCloseButton() override;
    void onClose() override;

    void onLevelLoaded(const LevelAnswer& answer);
    void createStars();
    static bool hasStrip();
    static bool hasRoomForFriends();
    void onPlay();
    void cancel();

    PreLevelData _data;
};

}  // namespace game
