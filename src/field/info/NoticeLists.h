#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace game {

// A list of IDs for notices to the player, in order of arrival and without duplicates.
template <class Id>
class NoticeList {
public:
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_ids.size()); }

protected:
    void AddId(Id id) {
        if (std::ranges::find(_ids, id) == _ids.end())
            _ids.push_back(id);
    }
    void RemoveId(Id id) { std::erase(_ids, id); }

    std::vector<Id> _ids;
};

// Achievements with an unclaimed reward.
class AchievementInfoList : public NoticeList<std::int32_t> {
public:
    void Add(std::int32_t achievementId) { AddId(achievementId); }
    void Remove(std::int32_t achievementId) { RemoveId(achievementId); }
};

// Raids with an unclaimed reward.
class RaidRewardAnnounceList : public NoticeList<std::int64_t> {
public:
    void AddRaidRewardAnnounce(std::int64_t raidId) { AddId(raidId); }
    void RemoveRaidRewardAnnounce(std::int64_t raidId) { RemoveId(raidId); }
    // Returns 0 if the list is empty.
    std::int64_t GetTop() const { return _ids.empty() ? 0 : _ids.front(); }
    std::int64_t GetLast() const { return _ids.empty() ? 0 : _ids.back(); }
};

} // namespace game
