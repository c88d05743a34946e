#pragma once

#include "core/util/DateTime.h"

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class SaveData;
struct QuestEventData;

struct OfferQuestEvent {
    std::int32_t id = 0; // ID in MasterQuestEventData
    std::int32_t clearCount = 0;
};

// The daily dungeons that the player has cleared today. Stored in the progress flags. Times are by the server's clock.
class OfferQuestEventList {
public:
    static constexpr std::size_t OfferQuestMax = 50;

    void Load(const SaveData& saveData);
    void Save(SaveData& saveData) const;
    void Update(DateTime now); // removes entries of earlier days
    void SetComplete(const QuestEventData& questEvent, DateTime now, SaveData& saveData);
    const OfferQuestEvent* GetOfferQuestEvent(std::int32_t id) const; // null if not completed today
    bool CheckOffer(const QuestEventData& questEvent) const;          // whether the player can enter the dungeon today

private:
    std::vector<OfferQuestEvent> _list;
    DateTime _lastUpdateTime; // day on which the player completed the dungeons in _list
};

} // namespace game
