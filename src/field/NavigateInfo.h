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

// The reason why a quest is the current destination.
enum class NavigateQuestState {
    Auto = 0,
    Offer = 1, // accepted in a script
    NoOffer = 2,
};

// The destination icons on the mini map.
class AnnounceIcons {
public:
    virtual ~AnnounceIcons() = default;
    virtual void SetAnnounceIconSize(std::int32_t count) = 0; // replaces all icons with `count` hidden ones
    virtual void SetAnnounceIconByCharacterId(std::int32_t index, std::int32_t characterId,
                                              QuestOutsideOption type) = 0;
    virtual void SetAnnounceIconToPosition(std::int32_t index, float x, float z, QuestOutsideOption type) = 0;
};

// The player's navigation target: the next step of a quest, or a map. The partner leads the way, and icons mark the
// target or the exit towards it. The target is kept while navigation is suspended.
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
    // Until this is called, targets are only stored.
    void Init(const Services& services) { _services.emplace(services); }

    // Restores a target that was set in an earlier field scene.
    void SetNavigate(std::int32_t questId, std::int32_t questState, std::int32_t mapId);
    void SetNavigateByQuestId(std::int32_t questId, NavigateQuestState questState = NavigateQuestState::Auto);
    void StartNavigateByQuestId(std::int32_t questId);
    void ClearNavigateByQuestId(std::int32_t questId); // does nothing if another quest is the target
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
    void CreateAnnounceIcon(); // call again on each map

private:
    const QuestProgressData* GetQuestGoal() const; // null if the quest has no destination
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
