#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "core/Log.h"

namespace game {

/// What the game tells its developers, by colour and importance. The shipped build says nothing.
class Log {
public:
    /// The text of the developer's log window.
    static std::string& traceMessages();
    static void clearDevLogs();
    static void clearDevLogsFirstLine();

    static void dev(std::string_view message);
    static void build(std::string_view message);
    static void showDevDialog(std::string_view message = "");
    /// Only where there is one does it open, and are lines kept for it.
    static void setWindow(std::function<void()> show);
    static void timePassed(std::string_view message);

    // Any number of texts and numbers.
    static void traceYellow(const auto&... values) { core::log(core::Level::INFO, values...); }
    static void traceOrange(const auto&... values) { core::log(core::Level::WARNING, values...); }
    static void traceDark(const auto&... values) { core::log(core::Level::INFO, values...); }
    static void traceGreen(const auto&... values) { core::log(core::Level::INFO, values...); }
    static void traceBlue(const auto&... values) { core::log(core::Level::INFO, values...); }
    static void traceTemp(const auto&... values) { core::log(core::Level::INFO, values...); }
    static void traceRed(const auto&... values) { core::log(core::Level::ERROR, values...); }
    static void logRed(const auto&... values) { core::log(core::Level::ERROR, values...); }
    static void traceError(const auto&... values) { core::log(core::Level::ERROR, values...); }
};

}  // namespace game
