#pragma once
#include "game/events/expedition/house/ExpeditionBlock.h"
#include "game/events/expedition/house/ExpeditionSquirrel.h"
#include "game/events/expedition/run/ExpeditionGrid.h"

namespace game {

struct ShareDialogBuilder;

/// The house cut open: its rooms, the blocks in front of them, and the squirrel. It is 1470 x 1176 from 0 0.
class ExpeditionHouse : public QuickView {
public:
    static constexpr Point SIZE{1470, 1176};

    explicit ExpeditionHouse(Texture* rooms) : _roomsTexture(rooms) {}

    static Point cornerOf(int room);
    static Point middleOf(int room);

    EventSender<int> blockTapped{this}, roomTapped{this};

    /// Nothing where the room is open.
    ExpeditionBlock* block(int number) const { return _blocks[number]; }
    ExpeditionSquirrel* squirrel() const { return _squirrel; }
    /// Its crest hangs below it, but is never half covered.
    void leaveRoomBelow(double room);
    /// What he can show his friends.
    ShareDialogBuilder card() const;

    /// It lies above the others while it breaks.
    void raiseBlock(int number) { content()->addChild(_blocks[number]->content()); }
    /// The block has gone.
    void openRoom(int number);
    /// Shows what is in the way to that block.
    void refuse(int number);
    /// The last frost melts, and the squirrel goes home.
    void thaw(Callback<> done);

private:
    void build() override;
    void drawRooms(Group* house) const;
    void addRoom(int number);
    void addBlock(int number);

    Ref<Texture> _roomsTexture;
    Ref<Node> _frost, _crest;
    Ref<ExpeditionBlock> _blocks[ExpeditionGrid::ROOMS];
    Ref<ExpeditionSquirrel> _squirrel;
    Ref<QuickView> _sign;
};

}  // namespace game
