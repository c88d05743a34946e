#pragma once

#include "core/util/DateTime.h"

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class SaveData;
struct QuestEventData;

struct OfferQuestEvent {
    std::int32_t id = 0; // of QuestEventData
    std::int32_t clearCount = 0;
};

// Which daily dungeons the player has cleared today. Kept among the progress flags; times are the server's.
class OfferQuestEventList {
public:
    static constexpr std::size_t OfferQuestMax = 50;

    void Load(const SaveData& saveData);
    void Save(SaveData& saveData) const;
    void Update(DateTime now); // forgets yesterday's
    void SetComplete(const QuestEventData& questEvent, DateTime now, SaveData& saveData);
    const OfferQuestEvent* GetOfferQuestEvent(std::int32_t id) const; // null when it hasn't been cleared
    bool CheckOffer(const QuestEventData& questEvent) const;          // whether it can be entered

private:
    std::vector<OfferQuestEvent> _list;
    DateTime _lastUpdateTime; // the day
};

} // namespace game
