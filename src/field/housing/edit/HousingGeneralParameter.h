#pragma once

#include "field/housing/HousingData.h"
#include "field/housing/edit/HousingEditChecker.h"
#include "field/housing/edit/HousingEditCommand.h"
#include "field/housing/edit/HousingEditTypes.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace game {

class CameraHousingEdit;
class CursorController;
class HousingEditCollider;
class LegacyUIHousingGesture;
class LegacyUIHousingMenu;
class LegacyUIHousingRoomName;
class MenuOverlay;
enum class HousingObjectCategory;
struct FieldContext;
struct HousingEditRoomParameter;

// The room while its owner furnishes it: all that the editor's states and panels share. Whatever changes the room goes
// through InvokeCommand; the panels are told once a frame what stands here.
struct HousingGeneralParameter {
    explicit HousingGeneralParameter(FieldContext& context);
    HousingGeneralParameter(const HousingGeneralParameter&) = delete;

    // ---- what is in it
    std::int32_t FindBlockNumber(const HousingGridPosition& cell) const; // -1 for none
    HousingBlock* FindBlock(std::int32_t number) const;                  // null for none
    HousingEditObjectData Export(std::int32_t number) const;             // of something that is there
    HousingEditRoomSettings GetRoomSettings() const;
    HousingEditRoomParameter MakeRoomPacket(const HousingEditRoomSettings& settings) const;
    // Things of a category, and kinds of them.
    std::int32_t CountLocated(HousingObjectCategory category) const;
    std::int32_t CountLocatedTypes(HousingObjectCategory category) const;
    bool CheckLocateLimit(HousingObjectCategory category, std::int32_t objectId) const; // one more of them may come in
    HousingBlockItemData* FindStock(std::int32_t objectId); // null for what the player has never had
    bool CanLocateSelectedBlock() const { return selectedBlockData && selectedBlockData->stack > 0; }

    // ---- what changes it
    void AddBlock(std::unique_ptr<HousingBlock> block); // that was there before the editor
    void InvokeCommand(HousingEditCommand command);     // nothing for one that isn't valid
    void CreateBlock(std::int32_t objectId, const HousingGridPosition& cell, std::int32_t rotY);
    void DeleteBlock(std::int32_t number);
    // After a block has been moved, turned or adjusted by itself: makes a step of it, unless all is as it was.
    void RecordChange(std::int32_t number, const HousingEditObjectData& before);

    // ---- for commands
    void SetBlock(std::int32_t number, const HousingEditObjectData& object); // makes it if it isn't there
    void RemoveBlock(std::int32_t number);
    void SetOccupied(std::int32_t number, bool occupied); // the cells that it takes up
    void ApplyRoomSettings(const HousingEditRoomSettings& settings);
    void UpdateCameraLimit(); // the camera stays in the room

    // ---- the plane that is worked on
    std::int32_t GetLayer() const; // where it is along its axis
    std::int32_t GetLayerCount() const;
    void SetLayer(std::int32_t layer);
    HousingGridPosition MoveToLayer(HousingGridPosition cell) const; // along that axis
    void SetGridType(HousingEditGridType type);
    void SetGridCulling(bool enabled); // hides what lies beyond it
    void UpdateGridCulling();

    FieldContext& fieldContext;
    HousingData& housingData;
    HousingEditRoomSettings roomBeforeSave;                      // how the server knows the room
    std::map<std::int32_t, HousingEditObjectData> exEditObjects; // as the server knows them, by their cells' numbers
    std::map<std::int32_t, std::unique_ptr<HousingBlock>> dicBlockInstance; // by the editor's numbers
    std::int32_t blockCounter = 0; // the next of these numbers; none is given twice
    std::int32_t movedBlock = -1;  // the block that is being moved, which takes up no cells; -1 for none
    HousingEditObjectData movedFrom;
    HousingEditChecker editChecker;
    HousingEditCommandList commandList;
    std::vector<HousingBlockItemData> aHousingInventoryItem; // by ascending ids of the objects
    HousingBlockItemData* selectedBlockData = nullptr;       // the kind that is placed next; null for none
    std::int32_t blockRotationY = 0;                         // how the next block is turned

    HousingGridPosition selectedGrid = HousingGridPosition::invalidPosition;
    HousingGridPosition baseGridPos; // where the planes are, each along its own axis
    HousingEditGridType gridType = HousingEditGridType::Y;
    EditLocateMode locateMode = EditLocateMode::Default;
    bool gridCulling = false;

    // ---- the scene's, from its beginning to its end
    CameraHousingEdit* camera = nullptr;
    HousingEditCollider* editCollider = nullptr;
    CursorController* cursorController = nullptr;
    LegacyUIHousingRoomName* uiRoomName = nullptr;
    LegacyUIHousingGesture* gesture = nullptr;
    LegacyUIHousingMenu* housingMenu = nullptr;
    MenuOverlay* overlay = nullptr; // what is asked and told; the states wait meanwhile

private:
    void CountBlock(const HousingObjectData& object, std::int32_t change);
    void ResizeGrid();
    bool IsWithinLayer(const HousingBlock& block) const;

    std::map<HousingObjectCategory, std::map<std::int32_t, std::int32_t>> _locatedTypes; // how many of which object
};

} // namespace game
