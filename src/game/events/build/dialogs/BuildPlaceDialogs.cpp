#include "game/events/build/dialogs/BuildPlaceDialogs.h"

#include "game/cloud/logs/CloudLog.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/names/ui.h"
#include "game/events/common/EventDialog.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

class BuildShareLockedDialog : public EventDialog {
public:
    BuildShareLockedDialog() : EventDialog(buildUISet()) {}

private:
    DialogLook look() const override {
        const DialogFrame frame{
            buildUi::cf_dialog_bg_emerald_share_mc1, 928, 812, buildLook().titleY, 540, {-62, -66}};
        DialogLook look = buildDialog(frame, buildText(BuildTexts::WELCOME_TITLE));
        look.titleSize = 78;
        return look;
    }
    void fill() override {
        const auto& settings = theBuildEvent()->content().settings;
        addText(buildText(BuildTexts::SHARE_LOCKED),
                {.y = 290, .size = 64, .width = 690, .height = 240, .color = settings.generalTextColor});
        addButton(
            {buildLook().blue},
            {.y = 700, .text = getText("BTN_OK"), .width = 468, .fontSize = 100, .atlas = buildUIAtlas()},
            on<&FrondelDialog::forceClose>(this));
    }
};

/// The close button of all the event's dialogs.
class BuildEventCloseButtonBuilder : public Object, public ICloseButtonBuilder {
public:
    ICloseButtonBuilder* setUiAtlas(Atlas*) override { return this; }
    ICloseButtonBuilder* setFrondelLibrary(LibraryFrondel* library) override {
        _library = library;
        return this;
    }
    Ref<Node> create() override {
        return ImageUtil::createStaticMovie(buildUi::btn_close_orange, _library, {.touchable = true});
    }
    void dispose() override { _library = nullptr; }
    bool isDisposed() const override { return !_library; }

private:
    Ref<LibraryFrondel> _library;
};

}  // namespace

void showShareLocked(const Object* owner) {
    showDialog<BuildShareLockedDialog>(owner);
    CloudLog::logDialogsShowing("Photo_locked", "DecorShare");
}

ShareDialogBuilder buildSharedCard(Node* source, Point offset, Callback<> onShow, Callback<> onShare) {
    const std::string set = theBuildEvent()->config().name + "_ui";
    const LargeButtonColor& button = buildLook().blue;
    return {.source = source,
            .screenshotOffset = offset,
            .atlasName = set,
            .libraryName = set,
            .frame = buildUi::dialog_bg_share_bg1,
            .buttonSide = button.side,
            .buttonCenter = button.center,
            .closeButton = make<BuildEventCloseButtonBuilder>(),
            .onShow = std::move(onShow),
            .onShare = std::move(onShare)};
}

void showHowToPlayBuildEvent(const Object* owner) {
    constexpr double FRAME = 1 / 30.0;
    constexpr Point ONE_LINE{540, 90};  // an arrow begins below it
    showDialog<HowToPlayDialog>(
        owner, HowToPlay{.title = getText("decorating_event_rules"),
                         .movie = buildUi::cf_tip_animation_mc,
                         .library = buildUIAnimLib(),
                         .texts = {{getText("decorating_event_rules_step1"), {-406, 286}, 4 * FRAME},
                                   {buildText(BuildTexts::HOW_TO_PLAY_2), {0, -240}, 19 * FRAME},
                                   {buildText(BuildTexts::HOW_TO_PLAY_3), {472, 286}, 37 * FRAME, ONE_LINE},
                                   {getText("decorating_event_rules_step4"), {0, 756}, 59 * FRAME}}});
    CloudLog::logDialogsShowing(join(theBuildEvent()->eventData().maxDoneLevel), "DecorInfo");
}

}  // namespace game
