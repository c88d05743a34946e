#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <optional>

namespace game {

class Character;
class FieldResource;
class NavigateManager;
class QuestManager;
class RouteTableManager;
struct FieldContext;
struct QuestProgressData;
enum class QuestOutsideOption;

// How the quest was chosen.
enum class NavigateQuestState {
    Auto = 0,
    Offer = 1, // by a script, once it was taken
    NoOffer = 2,
};

// The marks on the mini map that show where to go.
class AnnounceIcons {
public:
    virtual ~AnnounceIcons() = default;
    virtual void SetAnnounceIconSize(std::int32_t count) = 0; // replaces all marks by so many hidden ones
    virtual void SetAnnounceIconByCharacterId(std::int32_t index, std::int32_t characterId,
                                              QuestOutsideOption type) = 0;
    virtual void SetAnnounceIconToPosition(std::int32_t index, float x, float z, QuestOutsideOption type) = 0;
};

// Where the player wants to go: to the next step of a quest, or to a map. It has the partner lead the way, and marks
// the goal, or the way out that leads to it. The goal stays while the guidance is suspended.
class NavigateInfo {
public:
    struct Services {
        const FieldContext& context;
        const FieldResource& fieldResource;
        const QuestManager& questManager;
        NavigateManager& navigateManager;
        RouteTableManager& routeTableManager;
        AnnounceIcons& icons;
    };
    // Before Init, goals are only remembered.
    void Init(const Services& services) { _services.emplace(services); }

    // A goal from an earlier field.
    void SetNavigate(std::int32_t questId, std::int32_t questState, std::int32_t mapId);
    void SetNavigateByQuestId(std::int32_t questId, NavigateQuestState questState = NavigateQuestState::Auto);
    void StartNavigateByQuestId(std::int32_t questId);
    void ClearNavigateByQuestId(std::int32_t questId); // if that is the goal
    void SetNavigateByMapId(std::int32_t mapId);
    void StartNavigateByMapId(std::int32_t mapId);
    void ClearNavigateByMapId(std::int32_t mapId);
    std::int32_t GetNavigateQuestId() const { return _navigateQuestId; } // 0 for none
    std::int32_t GetNavigateQuestState() const { return _navigateQuestState; }
    std::int32_t GetNavigateMapId() const { return _navigateMapId; }
    bool IsNavigate() const { return _navigateQuestId != 0 || _navigateMapId != 0; }

    void StartNavigate();
    void ResumeNavigate() { StartNavigate(); }
    void SuspendNavigate();
    void CreateAnnounceIcon(); // anew, on each map

private:
    const QuestProgressData* GetQuestGoal() const; // null for none
    void ResetAnnounce();
    void ShowIcon(engine::Vector3 position, QuestOutsideOption type);
    void ShowCharacter(std::int32_t characterId, QuestOutsideOption type);
    void ShowTrigger(std::int32_t triggerId, QuestOutsideOption type);
    void ShowWayTo(std::int32_t mapId, QuestOutsideOption type);
    void SetCharacterQuestOutsideOption(Character& character, QuestOutsideOption option) const;

    std::optional<Services> _services;
    std::int32_t _navigateQuestId = 0, _navigateQuestState = 0, _navigateMapId = 0;
};

} // namespace game
