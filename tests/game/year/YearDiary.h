#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

namespace game {

/// A player's year as a page to read, with pictures: diary.md in its folder. Without a folder it keeps
/// nothing.
class YearDiary {
public:
    explicit YearDiary(std::string folder) : _folder(std::move(folder)) {}
    ~YearDiary();

    bool isKept() const { return !_folder.empty(); }

    void beginDay(int day);
    /// What opened by itself on a visit of the map.
    void noteVisit(const std::vector<std::string>& dialogs);
    void noteGift(const std::string& source, const std::string& item, int count);
    /// How the day was, and what he has now.
    void endDay(int levels, const std::map<std::string, int>& goods);
    /// True only the first time.
    bool isNew(const std::string& sight) { return _sights.insert(sight).second; }
    void takePicture(const std::string& name);

private:
    std::string summary() const;

    const std::string _folder;
    std::string _days, _visits, _pictures;  // the last two of this day
    int _day = 0, _dialogs = 0;
    std::map<std::string, std::map<std::string, int>> _gifts, _allGifts;  // by their sources
    std::map<std::string, int> _opened;
    std::set<std::string> _sights;
};

}  // namespace game
