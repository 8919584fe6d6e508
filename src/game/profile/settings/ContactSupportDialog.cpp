/*
 * Shows four topic buttons, and turns a tap on one into a support mail followed by the closing of
 * the dialog. The mail joins the topic's label, a prompt for what the player should write, and
 * facts about the player that are gathered at the tap.
 */
#include "game/profile/settings/ContactSupportDialog.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/mobile/links/SupportMail.h"
#include "game/names/Sounds.h"
#include "game/profile/names/ui.h"

namespace game {

DialogLook ContactSupportDialog::look() const {
    constexpr double CONTACT_SCALE = 0.9;
    return {.frame = {ui::ui_popUp5_bgMc, 930, 1080},
            .title = getText("contact_support_title"),
            .phoneScale = DialogLook::PHONE_SCALE * CONTACT_SCALE};
}

void ContactSupportDialog::fill() {
    drawGraphics(ui::support_icon_btn);
    align()->setPosition(middle().x, -104);
    // The payment topic has the longest prompt, as it also names the payments page and asks for
    // the order number.
    addTopic(270, "contact_support_problem1"_text,
             join(getText("con_supp_mail_descr2_andr"), " ", Config::CONFIG().paymentsPage,
                  ".\nGoogle Order Number:"));
    addTopic(466, "contact_support_problem2"_text, getText("con_supp_mail_descr3"));
    addTopic(662, "contact_support_problem3"_text, getText("con_supp_mail_descr4"));
    addTopic(858, "contact_support_problem4"_text, getText("con_supp_mail_descr1"));
}

void ContactSupportDialog::addTopic(double y, TextKey label, const std::string& prompt) {
    const std::string topic = getText(label);
    // Topic and prompt are captured by value, because the tap comes long after this method and its
    // arguments are gone.
    const auto write = [=, this] {
        playSound(ClickS);
        SupportMail::sendSupportEmailNew(playerFacts(), {.title = getText("con_supp_mail_title"),
                                                         .reason = topic,
                                                         .description = prompt,
                                                         .doNotDelete = getText("con_supp_mail_not_delete")});
        forceClose();
    };
    addChild(LargeButton::create(GreenLargeButton,
                                 {.x = middle().x, .y = y, .text = topic, .width = 780, .fontSize = 64},
                                 on(this, write)));
}

Value ContactSupportDialog::playerFacts() const {
    const AppData* data = appData();
    // A levelNum of -1 means that there is no current level, so the highest one done is sent in
    // its place.
    return Value::record({{"Player ID", data->playerId()},
                          {"Level", data->levelNum == -1 ? data->maxDoneLevel() : data->levelNum},
                          {"MaxDoneLevel", data->maxDoneLevel()},
                          {"Location", _location}});
}

}  // namespace game
