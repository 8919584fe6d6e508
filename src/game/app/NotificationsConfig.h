#pragma once

namespace game {

/// The numbers by which local notifications are scheduled and cancelled. A device knows no more of them than
/// this.
struct NotificationsConfig {
    static constexpr int ID_EVENT_START_StreakEvent = 320, ID_EVENT_END_StreakEvent = 321;
    static constexpr int ID_Location_Start_TravelEvent = 330, ID_Location_End_TravelEvent = 340,
                         ID_AttemptsRestore_TravelEvent = 350;
    static constexpr int ID_FORTUNE_MESSAGE_1 = 361, ID_FORTUNE_MESSAGE_2 = 362;
    static constexpr int ID_AttemptsRestore_BuildEvent = 450, ID_Reminder_BuildEvent = 451;
    static constexpr int ID_Expedition_EventStarted = 465, ID_Expedition_EventReminder = 466,
                         ID_Expedition_LivesRestored = 467, ID_Expedition_EndingSoon = 468;
    static constexpr int ID_Competition_1 = 490, ID_Competition_2 = 491;
    static constexpr int ID_DOUBLE_PROFIT_REMINDER = 510;
    static constexpr int ID_WELCOME_BACK_BASE = 600;  // the number of the gift is added
    static constexpr int NOT_INVITATION = 900;        // the number of the reminder is added
};

}  // namespace game
