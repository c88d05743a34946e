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

// Detects when the player's character enters, stays in or leaves one of the map's trigger volumes, and notifies the
// volume, which causes the effect. Volumes are tested in the order in which they were added. While the player walks,
// the field calls Update once a frame.
class TriggerManager {
public:
    TriggerManager();
    ~TriggerManager();

    void Update(const std::shared_ptr<Character>& character);
    // During automatic navigation, tests the guide that walks ahead of the player instead of `character`.
    void Update(const std::shared_ptr<Character>& character, NavigateManager& navigateManager);

    // Returns whether moving a character directly from `from` to `to` would make it enter a volume.
    bool IsEntered(engine::Vector3 from, engine::Vector3 to) const;

    void Add(std::unique_ptr<TriggerVolume> trigger);
    void Remove(const TriggerVolume& trigger);
    // Removes the first trigger with that ID, if any.
    void RemoveById(std::int32_t id) { RemoveFound(GetById(id)); }
    void RemoveByIdWithType(std::int32_t id, MapTriggerType type) { RemoveFound(GetByIdWithType(id, type)); }
    void RemoveAll();

    TriggerVolume* GetById(std::int32_t id) const; // null if not found
    TriggerVolume* GetByIdWithType(std::int32_t id, MapTriggerType type) const;
    bool IsEnabled(const MapTriggerData& data) const; // whether the trigger for `data` exists and is enabled
    TriggerVolume& GetByIndex(std::int32_t index) const { return *_triggers[static_cast<std::size_t>(index)]; }
    std::int32_t GetCount() const { return static_cast<std::int32_t>(_triggers.size()); }

    // Only for triggers of the map's table; sounds and treasures have separate IDs.
    void SetEnabled(std::int32_t id, bool enabled);
    void SetEnabledAllByType(bool enabled, MapTriggerType type);
    void SetEffectVisibleAll(bool visible); // shows or hides the effects of all enabled triggers

private:
    // A character inside of a volume.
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
    // The last tested character: the player's, or during automatic navigation, the guide that walks ahead.
    std::shared_ptr<Character> _walker;
};

} // namespace game
