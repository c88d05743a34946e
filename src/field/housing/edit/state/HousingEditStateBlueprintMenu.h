#pragma once

#include "data/rules/housing/HousingRoomBlueprint.h"
#include "field/housing/edit/HousingEditStateBase.h"
#include "ui/panel/UIResourceManager.h"

#include <map>
#include <memory>
#include <string>

namespace game {

class IResource;
class LegacyUIHousingEditBlueprintMenu;

// Furnishes the room from a blueprint, if the player has all its objects in the bag or in the room.
class HousingEditStateBlueprintMenu final : public HousingEditStateBase {
public:
    using HousingEditStateBase::HousingEditStateBase;

    void InitializeState() override;
    void Update() override;
    void FinishState() override;

private:
    LegacyUIHousingEditBlueprintMenu& GetMenu() const;
    void ReadPlan();
    void ShowNeeds();
    void ApplyRoomBlueprint();

    UIResourceManager _files{3, "system/housing/"};
    std::map<std::int32_t, std::int32_t> _usableItems; // available number of objects, by item ID
    std::string _filename;                             // of the selected blueprint
    std::shared_ptr<IResource> _loading;
    HousingRoomBlueprint::Objects _plan;
};

} // namespace game
