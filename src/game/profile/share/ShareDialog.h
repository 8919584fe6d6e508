#pragma once
#include "engine/gfx/Bitmap.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/dialogs/ICloseButtonBuilder.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/names/ui_2.h"

namespace game {

/// What a card shows, and what it is made of. An event that has a look of its own names its set, and borrows
/// the rest into that:
///     showDialog<ShareDialog>(this, ShareDialogBuilder{.source = _village, .focus = _newHouse});
struct ShareDialogBuilder {
    Ref<Node> source;
    Ref<Node> focus = {};  // something in it, for the middle of the picture; without it all is fitted in
    Point screenshotOffset = {};
    bool withLogo = false;

    std::string atlasName = ResourceMapper::UI_2, libraryName = ResourceMapper::UI_2;
    StaticMovieName frame = ui_2::dialog_bg_share_mc1;
    PictureName buttonSide = ui_2::btn_blue_el1, buttonCenter = ui_2::btn_blue_el2;
    Ref<ICloseButtonBuilder> closeButton = {};  // in place of the usual one

    Callback<> onShow = {}, onShare = {};
};

/// A piece of the screen as a framed card, which whirls in and can be posted to the social network.
class ShareDialog : public FrondelDialog {
public:
    explicit ShareDialog(ShareDialogBuilder card) : _card(std::move(card)) {}

    static bool isOpened();
    void destroy() override;

protected:
    DialogLook look() const override;
    void createFrame() override;
    void fill() override;
    Node* closeButtonContent() override;
    void tweenDialog() override;
    void onDialogShowEnd() override;

private:
    void loadLogo();
    void onShareTouch();
    Bitmap renderDialogToBitmapData();

    ShareDialogBuilder _card;
    Ref<Group> _picture;  // with its frame: what is shared
    Ref<Node> _shareButton;
};

}  // namespace game
