#pragma once

#include <cstdint>

namespace game {

// How the quest was chosen.
enum class NavigateQuestState {
    Auto = 0,
    Offer = 1, // by a script, once it was taken
    NoOffer = 2,
};

// The quest that the field shows the way to.
class NavigateInfo {
public:
    void SetNavigate(std::int32_t questId, std::int32_t questState, std::int32_t mapId) {
        _questId = questId;
        _questState = questState;
        _mapId = mapId;
    }
    void SetNavigateByQuestId(std::int32_t questId, NavigateQuestState questState) {
        SetNavigate(questId, static_cast<std::int32_t>(questState), 0);
    }
    void ClearNavigateByQuestId(std::int32_t questId) {
        if (_questId == questId)
            SetNavigate(0, 0, 0);
    }
    std::int32_t GetQuestId() const { return _questId; }
    std::int32_t GetQuestState() const { return _questState; }
    std::int32_t GetMapId() const { return _mapId; }

private:
    std::int32_t _questId = 0;
    std::int32_t _questState = 0;
    std::int32_t _mapId = 0;
};

} // namespace game
