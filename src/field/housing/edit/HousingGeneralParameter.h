#pragma once

#include "field/housing/HousingData.h"
#include "field/housing/edit/HousingEditChecker.h"
#include "field/housing/edit/HousingEditCommand.h"
#include "field/housing/edit/HousingEditTypes.h"

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace game {

class CameraHousingEdit;
class CursorController;
class HousingEditCollider;
class HousingSelectedGridEffect;
class LegacyUIHousingGesture;
class LegacyUIHousingMenu;
class LegacyUIHousingRoomName;
class MenuOverlay;
enum class HousingObjectCategory;
struct FieldContext;

// The room while its owner furnishes it: all that the editor's states and panels share. Whatever changes the room goes
// through InvokeCommand; the panels are told once a frame what stands here.
struct HousingGeneralParameter {
    explicit HousingGeneralParameter(const FieldContext& context);
    ~HousingGeneralParameter();
    HousingGeneralParameter(const HousingGeneralParameter&) = delete;

    // ---- what is in it
    std::int32_t FindBlockNumber(const HousingGridPosition& cell) const; // -1 for none
    HousingBlock* FindBlock(std::int32_t number) const;                  // null for none
    HousingEditObjectData Export(std::int32_t number) const;             // of something that is there
    std::int32_t CountLocated(HousingObjectCategory category) const;
    std::int32_t CountLocatedTypes(HousingObjectCategory category) const;
    // Whether the player may place one more of these.
    bool CheckLocateLimit(HousingObjectCategory category, std::int32_t objectId) const;
    HousingBlockItemData* FindStock(std::int32_t objectId); // null for what the player has never had
    bool CanLocateSelectedBlock() const { return selectedBlockData && selectedBlockData->stack > 0; }

    // ---- what changes it
    void InvokeCommand(HousingEditCommand command);
    void CreateBlock(std::int32_t objectId, const HousingGridPosition& cell, std::int32_t rotY);
    void DeleteBlock(std::int32_t number);
    // Remembers what has been done to it since it was like that, if anything.
    void RecordChange(std::int32_t number, const HousingEditObjectData& before);
    HousingEditRoomSettings GetRoomSettings() const;

    // ---- for commands
    void SetBlock(std::int32_t number, const HousingEditObjectData& object); // makes it if it isn't there
    void RemoveBlock(std::int32_t number);
    void SetOccupied(std::int32_t number, bool occupied); // the cells that it takes up
    void ApplyRoomSettings(const HousingEditRoomSettings& settings);

    // ---- what is seen
    void SetActiveGridCulling(bool enabled); // hides what lies beyond the plane that is worked on
    void UpdateGridCulling();                // again when that has moved

    const FieldContext& fieldContext;
    HousingData& housingData;
    HousingEditRoomSettings roomBeforeSave;                                 // as the server knows it, as the next
    std::map<std::int32_t, HousingEditObjectData> exEditObjects;            // by the numbers of their cells
    std::map<std::int32_t, std::unique_ptr<HousingBlock>> dicBlockInstance; // by the editor's numbers
    std::int32_t blockCounter = 0; // the next of these numbers; none is given twice
    HousingEditChecker editChecker;
    HousingEditCommandList commandList;
    std::vector<HousingBlockItemData> aHousingInventoryItem; // by ascending ids of the objects
    HousingBlockItemData* selectedBlockData = nullptr;       // one of them, which is placed next; null for none
    std::int32_t blockRotationY = 0;                         // and how it is turned

    HousingGridPosition selectedGrid = HousingGridPosition::invalidPosition;
    HousingGridPosition baseGridPos; // where the planes are, each along its own axis
    HousingEditGridType gridType = HousingEditGridType::Y;
    EditLocateMode locateMode = EditLocateMode::Default;
    bool gridCulling = false;

    // ---- the scene's, from its beginning to its end
    CameraHousingEdit* camera = nullptr;
    HousingEditCollider* editCollider = nullptr;
    CursorController* cursorController = nullptr;
    HousingSelectedGridEffect* selectedGridEffect = nullptr;
    LegacyUIHousingRoomName* uiRoomName = nullptr;
    LegacyUIHousingGesture* gesture = nullptr;
    LegacyUIHousingMenu* housingMenu = nullptr;
    MenuOverlay* overlay = nullptr; // what is asked and told; the states wait meanwhile

private:
    std::array<std::map<std::int32_t, std::int32_t>, 4> _locatedTypes; // of each category: how many of which object
};

} // namespace game
