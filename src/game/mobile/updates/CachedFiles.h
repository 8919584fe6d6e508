#pragma once
#include "core/Value.h"
#include "core/Xml.h"
#include "game/app/Singleton.h"

namespace game {

/// Downloads that are kept for some days, right in the storage folder. One of them can be a newer file of
/// levels, in a build that is set to fetch it.
class CachedFiles : public Singleton {
public:
    static CachedFiles* getInstance() { return singleton<CachedFiles>(); }

    /// Unless a fresh copy is there. What fails leaves all as it was.
    void cacheURL(const std::string& url, const std::string& fileName, double refreshDays = 1);
    static std::optional<std::string> getCachedFile(std::string_view fileName);

    /// Fetches the levels when the remote settings know of newer ones.
    void checkLevelsFile(const Value& remote);
    const XmlElement* getLevelsXML();
    /// Since they were last taken.
    bool updatedLevelsAvailable() const { return _areLevelsNew; }

    /// Names come from outside: one that could lead out of the folder is none, and has no file.
    static bool isFileName(std::string_view name);
    static bool isThere(std::string_view fileName);
    static bool isFresh(std::string_view fileName, double days);
    static bool write(std::string_view fileName, std::string_view bytes);
    /// No answer comes when it fails.
    static void download(const std::string& url, Callback<std::string> done);

private:
    void onLevelsArrived(const std::string& text);

    std::optional<XmlElement> _levels;
    int _comingLevelsVersion = 0;
    bool _areLevelsNew = false;
};

}  // namespace game
