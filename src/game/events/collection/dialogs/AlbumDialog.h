#pragma once
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/album/AlbumTexts.h"
#include "game/events/collection/album/CollectionResourceManager.h"
#include "game/events/collection/dialogs/CollectionSetItemView.h"
#include "game/events/common/EventDialog.h"

namespace game {

class ExpeditionPrizePopup;
class PrizeBar;
struct Prize;

/// A dialog of the collection, in the dress of its album. It closes with that.
class AlbumDialog : public EventDialog {
public:
    static CollectionFeatureManager* collection() { return CollectionFeatureManager::getInstance(); }
    static CollectionResourceManager* art() { return CollectionResourceManager::getInstance(); }
    static CollectionAlbum& album() { return collection()->album(); }
    static AlbumTexts texts() { return {collection()->eventName(), album().record.collectionType}; }

    /// Both point at a place on the screen, and replace the one before.
    void showHint(std::string_view text, Point place, int seconds = 3);
    void showHintOver(const Node* thing, std::string_view text);
    void showGifts(const std::vector<GiftData>& gifts, Point place);
    void hideHint();

protected:
    template <typename... Sets>
    explicit AlbumDialog(ResourceLoadLibrary dress = art()->uiSet(), Sets... others)
        : EventDialog(dress, std::move(others)...), _dress(std::move(dress)) {}

    bool isStillDue() const override { return !album().sets.empty(); }

    // For `look` and `fill`.

    DialogLook dressed(DialogLook look) const;
    void closeWithAlbum();
    /// A round one, 150 wide. It clicks before it acts.
    TouchButton* addRoundButton(PictureName face, Point middle, double scale, std::string_view name,
                                Callback<> act);
    /// The long green one. It clicks before it acts.
    TouchButton* addGreenButton(std::string_view text, Point middle, Callback<> act);
    /// The time that is left.
    void addCountdown(Group* parent, Point middle, double size, uint32_t color = WHITE);
    /// The way from what is collected to what it brings, around 0 0.
    Ref<PrizeBar> makeBar(Prize from, Prize to);
    Node* addStill(StaticMovieName name, Point place, Group* parent = nullptr);
    Movie* addMoving(MovieName name, Point place, Group* parent = nullptr);

private:
    void show(ExpeditionPrizePopup* hint, int seconds = 3);

    ResourceLoadLibrary _dress;
    Ref<ExpeditionPrizePopup> _hint;
};

/// One over the whole screen. The middle of its upper edge is 0 0; on short screens the panel begins above
/// them.
class AlbumStage : public AlbumDialog {
protected:
    using AlbumDialog::AlbumDialog;

    DialogLook look() const override;
    void adaptDialogSize() override;
    void tweenDialog() override;
    void tweenPanelOut() override;

    virtual double top() const;
    void addCloseButton();
};

}  // namespace game
