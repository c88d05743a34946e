#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class NavigateManager;
class TriggerVolume;
struct MapTriggerData;
enum class MapTriggerType;

// The trigger volumes of the map, in the order in which they are tested. While the player walks, the field tells it
// once a frame who walks.
class TriggerManager {
public:
    TriggerManager();
    ~TriggerManager();

    void Update(const std::shared_ptr<Character>& character);
    // While the player is led somewhere without a touch, whoever leads is tested in place of the character.
    void Update(const std::shared_ptr<Character>& character, NavigateManager& navigateManager);

    // Whether somebody who is taken from one place to the other gets into a volume.
    bool IsEntered(engine::Vector3 from, engine::Vector3 to) const;

    void Add(std::unique_ptr<TriggerVolume> trigger);
    void Remove(const TriggerVolume& trigger);
    // Removes the first with that id, if there is one.
    void RemoveById(std::int32_t id) { RemoveFound(GetById(id)); }
    void RemoveByIdWithType(std::int32_t id, MapTriggerType type) { RemoveFound(GetByIdWithType(id, type)); }
    void RemoveAll();

    TriggerVolume* GetById(std::int32_t id) const; // null when there is none
    TriggerVolume* GetByIdWithType(std::int32_t id, MapTriggerType type) const;
    bool IsEnabled(const MapTriggerData& data) const; // the volume of that row
    TriggerVolume& GetByIndex(std::int32_t index) const { return *_triggers[static_cast<std::size_t>(index)]; }
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_triggers.size()); }

    // For the triggers of the map's table only; sounds and treasures have ids of their own.
    void SetEnabled(std::int32_t id, bool enabled);
    void SetEnabledAllByType(bool enabled, MapTriggerType type);
    void SetEffectVisibleAll(bool visible); // of those that are enabled

private:
    // The character is in the volume.
    struct TriggerInfo {
        const TriggerVolume* trigger;
        std::shared_ptr<Character> chara;
        bool operator==(const TriggerInfo&) const = default;
    };

    bool Test(TriggerVolume& trigger, const std::shared_ptr<Character>& character);
    void EndFor(const std::shared_ptr<Character>& character);
    bool IsInside(const TriggerVolume& trigger, const std::shared_ptr<Character>& character) const;
    void RemoveFound(const TriggerVolume* trigger);

    std::vector<std::unique_ptr<TriggerVolume>> _triggers;
    std::vector<TriggerInfo> _triggerInfos;
    std::shared_ptr<Character> _walker; // who was tested last, the player or who leads
};

} // namespace game
