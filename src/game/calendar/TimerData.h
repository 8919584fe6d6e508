#pragma once
#include <string>

namespace game {

/// A time that is left, as people read it.
class TimerData {
public:
    enum ViewMode {
        LONG,   // "2 days" from one day on, else "05:03:09"
        SHORT,  // "5:03:09", "03:09"; whole days aren't told
        EXACT,  // "1d 02:03:04"
    };

    /// The shift, in seconds, changes what is shown, but not when the time is over.
    explicit TimerData(double milliseconds = 0, double secondsShift = 0);

    bool isTimeExpired = false;  // then all is 0
    int days = 0, hours = 0, minutes = 0, seconds = 0;

    std::string getFormattedTime(ViewMode mode) const;
};

}  // namespace game
