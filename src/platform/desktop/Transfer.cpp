#include "platform/desktop/Transfer.h"

#include "core/Text.h"

namespace platform {

namespace {

#ifdef WINTERGLOW_DEVELOPER
constexpr bool IS_DEVELOPER = true;
#else
constexpr bool IS_DEVELOPER = false;
#endif

std::string partOf(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(url, part, &text, 0) != CURLUE_OK) return {};
    const std::unique_ptr<char, EndedBy<curl_free>> owned{text};
    return text;
}

bool isThisMachine(std::string_view host) {
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

}  // namespace

bool isSafeAddress(const std::string& address) {
    // Read by libcurl itself, so that it can't understand the address in another way afterwards.
    const std::unique_ptr<CURLU, EndedBy<curl_url_cleanup>> url{curl_url()};
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
    const std::string scheme = partOf(url.get(), CURLUPART_SCHEME);
    return scheme == "https" ||
           (IS_DEVELOPER && scheme == "http" && isThisMachine(partOf(url.get(), CURLUPART_HOST)));
}

Transfer::Transfer(CURLM* line, Number number, Request request)
    : _line(line), _number(number), _request(std::move(request)), _handle(curl_easy_init()) {
    start();
}

Transfer::~Transfer() { curl_multi_remove_handle(_line, _handle.get()); }

Transfer& Transfer::of(CURL* handle) {
    char* transfer = nullptr;
    curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
    return *reinterpret_cast<Transfer*>(transfer);
}

void Transfer::start() {
    CURL* const handle = _handle.get();
    curl_easy_setopt(handle, CURLOPT_PRIVATE, this);
    curl_easy_setopt(handle, CURLOPT_URL, _request.url.c_str());
    // What is meant for this machine goes through nobody else.
    curl_easy_setopt(handle, CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
    curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, _request.method.c_str());
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, static_cast<long>(_request.idleSeconds));
    // Who is cancelled while a name is looked up doesn't hold up the others.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
    describeHeaders();
    describeBody();
    listen();
    curl_multi_add_handle(_line, handle);
}

void Transfer::describeHeaders() {
    _headers.reset();
    for (const auto& [name, value] : _request.headers) addHeader(core::join(name, ": ", value));
    // Without a value there is no such header, where libcurl would name a form.
    addHeader("Content-Type: " + _request.contentType);
    curl_easy_setopt(_handle.get(), CURLOPT_HTTPHEADER, _headers.get());
}

void Transfer::describeBody() {
    const std::string& body = _request.body;
    if (body.empty() && _request.method != "POST" && _request.method != "PUT") return;
    curl_easy_setopt(_handle.get(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
    curl_easy_setopt(_handle.get(), CURLOPT_POSTFIELDS, body.data());
}

void Transfer::addHeader(const std::string& header) {
    curl_slist* const before = _headers.release();
    _headers.reset(curl_slist_append(before, header.c_str()));
}

void Transfer::listen() {
    CURL* const handle = _handle.get();
    const auto receive = [](const char* bytes, size_t size, size_t count, void* self) {
        return static_cast<Transfer*>(self)->take({bytes, size * count}) ? size * count : 0;
    };
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, +receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);

    const auto connected = [](void* self, char*, char*, int, int) {
        static_cast<Transfer*>(self)->_lastMove = Clock::now();
        return CURL_PREREQFUNC_OK;
    };
    curl_easy_setopt(handle, CURLOPT_PREREQFUNCTION, +connected);
    curl_easy_setopt(handle, CURLOPT_PREREQDATA, this);

    const auto watch = [](void* self, curl_off_t, curl_off_t received, curl_off_t, curl_off_t sent) {
        return static_cast<int>(static_cast<Transfer*>(self)->isSilent(received + sent));
    };
    _lastMove = Clock::time_point::max();  // until it is connected
    curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, +watch);
    curl_easy_setopt(handle, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
}

bool Transfer::take(std::string_view bytes) {
    const size_t most = _request.mostBytes;
    if (bytes.size() > most - _reply.body.size())
        _reply.problem = core::join("The reply has more than ", most, " bytes");
    else
        _reply.body += bytes;
    return _reply.problem.empty();
}

/// libcurl itself would judge by the mean of several seconds.
bool Transfer::isSilent(curl_off_t moved) {
    const auto now = Clock::now();
    if (std::exchange(_moved, moved) != moved) _lastMove = now;
    if (now < _lastMove || now - _lastMove < std::chrono::seconds(_request.idleSeconds)) return false;
    _reply.problem = curl_easy_strerror(CURLE_OPERATION_TIMEDOUT);
    return true;
}

std::optional<Reply> Transfer::end(CURLcode result) {
    if (result == CURLE_OK && goElsewhere()) return {};
    if (result != CURLE_OK && _reply.problem.empty()) _reply.problem = curl_easy_strerror(result);
    if (!_reply.problem.empty()) return Reply{.problem = _reply.problem};

    long status = 0;
    curl_easy_getinfo(_handle.get(), CURLINFO_RESPONSE_CODE, &status);
    _reply.status = static_cast<int>(status);
    return std::move(_reply);
}

/// Follows the server's word to another address, and takes along nothing that was meant for the first one.
bool Transfer::goElsewhere() {
    char* target = nullptr;
    curl_easy_getinfo(_handle.get(), CURLINFO_REDIRECT_URL, &target);
    if (!target || !_request.followsRedirects || _redirectsLeft-- == 0) return false;

    _request.url = target;
    _request.method = "GET";
    _request.body.clear();
    _request.contentType.clear();
    _request.headers.clear();
    _reply = {};
    if (!isSafeAddress(_request.url)) {
        _reply.problem = UNSAFE_ADDRESS;
        return false;
    }
    curl_multi_remove_handle(_line, _handle.get());
    curl_easy_reset(_handle.get());
    start();
    return true;
}

}  // namespace platform
