#pragma once
#include <cstdlib>
#include <ctime>

namespace game {

/// The player lives there as long as this does.
struct TimeZone {
    static constexpr const char* BERLIN = "CET-1CEST,M3.5.0,M10.5.0/3";  // summer time from 2024-03-31 on

    explicit TimeZone(const char* zone) { moveTo(zone); }
    ~TimeZone() { moveTo("UTC0"); }
    static void moveTo(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};

}  // namespace game
