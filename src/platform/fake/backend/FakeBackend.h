#pragma once
#include <functional>
#include <map>
#include <optional>

#include "platform/Http.h"
#include "platform/fake/Calendar.h"
#include "platform/fake/backend/Database.h"

namespace platform {

/// The server, for a game whose settings name none. Several devices may share one. tests/backend holds it to
/// what the real one does.
class FakeBackend : public core::Object {
public:
    // How it does.
    bool isThere = true;           // before the start: without it the game has no server at all
    bool isUnreachable = false;    // requests fail at once
    bool isSilent = false;         // they are lost on their way, and time out
    bool isForgetful = false;      // the work is done, but its answer is lost
    double delayMilliseconds = 0;  // the work is done at once, and answered so much later
    double clockAheadMilliseconds = 0;
    std::string countryCode = "DE";
    bool isGDPR = true;
    static constexpr auto fields =
        core::record<&FakeBackend::isThere, &FakeBackend::isUnreachable, &FakeBackend::isSilent,
                     &FakeBackend::isForgetful, &FakeBackend::delayMilliseconds,
                     &FakeBackend::clockAheadMilliseconds, &FakeBackend::countryCode, &FakeBackend::isGDPR>();

    struct Call {
        std::string method, path;  // "PUT", "classes/Player/a1B2c3D4e5"
        Value body{};              // of a GET its variables

        /// Whether it begins so: "PUT classes/Player", "POST functions/timestamp".
        bool is(std::string_view start) const { return (method + ' ' + path).starts_with(start); }
    };
    /// Sees each call first. It may answer in the server's place, or change how the server does.
    std::function<std::optional<Reply>(const Call&)> interfere;

    /// A form that came by POST, with what its address says besides. All its fields are texts.
    struct Form {
        std::string path;
        std::map<std::string, std::string> fields = {};
    };
    /// Answers forms, as another server on the same network does, which fails in the same ways.
    std::function<Reply(const Form&)> answerForm;

    /// What has arrived, oldest first.
    std::vector<Call> requests;
    bool keepsRequests = true;
    std::vector<Call> requestsLike(std::string_view start) const;

    Database data;
    Value::List rows(std::string_view className) const { return data.find(className); }
    /// As if a device had sent it. Gives its id.
    std::string add(std::string_view className, const Value& row);

    /// `live` reads the configuration and the calendar, as "remote-values.json" has them.
    Reply answer(const Call& call, double now, const std::function<Value()>& live);
    /// By the server's clock.
    Calendar calendar() const { return Calendar(_live()["calendar"]); }

private:
    Value configuration() const;
    Value::List find(std::string_view className, const Value& variables) const;
    Value perform(const Call& call);
    Value performOnRow(const Call& call, std::string_view className, const Value& id);
    Value performBatch(const Value& calls);

    std::function<Value()> _live;
};

}  // namespace platform
