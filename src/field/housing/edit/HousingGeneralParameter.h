#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "field/housing/HousingData.h"
#include "field/housing/edit/HousingEditChecker.h"
#include "field/housing/edit/HousingEditCommand.h"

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

// The state of the room in the editor, shared by the editor's states and panels. All changes to the room go through
// InvokeCommand; the panels are updated from it once a frame.
struct HousingGeneralParameter {
    explicit HousingGeneralParameter(FieldContext& context);
    HousingGeneralParameter(const HousingGeneralParameter&) = delete;

    // Queries
    std::int32_t FindBlockNumber(const HousingGridPosition& cell) const; // -1 for none
    HousingBlock* FindBlock(std::int32_t number) const;                  // null if there is no such block
    HousingEditObjectData Export(std::int32_t number) const;             // the block must exist
    HousingEditRoomSettings GetRoomSettings() const;
    HousingEditRoomParameter MakeRoomPacket(const HousingEditRoomSettings& settings) const;
    // Return the number of placed objects of a category, and of different types among them.
    std::int32_t CountLocated(HousingObjectCategory category) const;
    std::int32_t CountLocatedTypes(HousingObjectCategory category) const;
    bool CheckLocateLimit(HousingObjectCategory category, std::int32_t objectId) const; // one more can be placed
    HousingBlockItemData* FindStock(std::int32_t objectId); // null if the player has never owned one
    bool CanLocateSelectedBlock() const { return selectedBlockData && selectedBlockData->stack > 0; }

    // Changes to the room
    void AddBlock(std::unique_ptr<HousingBlock> block); // for objects that were in the room before editing
    void InvokeCommand(HousingEditCommand command);     // ignores invalid commands
    void CreateBlock(std::int32_t objectId, const HousingGridPosition& cell, std::int32_t rotY);
    void DeleteBlock(std::int32_t number);
    // Creates an undo step after a block was moved, rotated or adjusted directly, unless nothing has changed.
    void RecordChange(std::int32_t number, const HousingEditObjectData& before);

    // Used by HousingEditCommand
    void SetBlock(std::int32_t number, const HousingEditObjectData& object); // creates the block if necessary
    void RemoveBlock(std::int32_t number);
    void SetOccupied(std::int32_t number, bool occupied); // marks or frees the block's cells
    void ApplyRoomSettings(const HousingEditRoomSettings& settings);
    void UpdateCameraLimit(); // keeps the camera inside of the room

    // Current plane
    std::int32_t GetLayer() const; // the plane's position along its axis
    std::int32_t GetLayerCount() const;
    void SetLayer(std::int32_t layer);
    HousingGridPosition MoveToLayer(HousingGridPosition cell) const; // moves the cell into the current plane
    void SetGridType(HousingEditGridType type);
    void SetGridCulling(bool enabled); // hides everything beyond the plane
    void UpdateGridCulling();

    FieldContext& fieldContext;
    HousingData& housingData;
    HousingEditRoomSettings roomBeforeSave;                      // settings as last saved on the server
    std::map<std::int32_t, HousingEditObjectData> exEditObjects; // objects as last saved on the server, by cell number
    std::map<std::int32_t, std::unique_ptr<HousingBlock>> dicBlockInstance; // by block number
    std::int32_t blockCounter = 0;                                          // the next block number; never reused
    std::int32_t movedBlock = -1; // the block that is being moved, which occupies no cells; -1: none
    HousingEditObjectData movedFrom;
    HousingEditChecker editChecker;
    HousingEditCommandList commandList;
    std::vector<HousingBlockItemData> aHousingInventoryItem; // sorted by object ID
    HousingBlockItemData* selectedBlockData = nullptr;       // the type to place next; null if none is selected
    std::int32_t blockRotationY = 0;                         // rotation of the next block

    HousingGridPosition selectedGrid = HousingGridPosition::invalidPosition;
    HousingGridPosition baseGridPos; // positions of the X, Y and Z grid planes, each along its own axis
    HousingEditGridType gridType = HousingEditGridType::Y;
    EditLocateMode locateMode = EditLocateMode::Default;
    bool gridCulling = false;

    // Set by HousingEditModeMain, valid while the editor is running
    CameraHousingEdit* camera = nullptr;
    HousingEditCollider* editCollider = nullptr;
    CursorController* cursorController = nullptr;
    LegacyUIHousingRoomName* uiRoomName = nullptr;
    LegacyUIHousingGesture* gesture = nullptr;
    LegacyUIHousingMenu* housingMenu = nullptr;
    MenuOverlay* overlay = nullptr; // dialogs; the states are paused while one is open

private:
    void CountBlock(const HousingObjectData& object, std::int32_t change);
    void ResizeGrid();
    bool IsWithinLayer(const HousingBlock& block) const;

    // Number of placed objects of each type, by category and object ID.
    std::map<HousingObjectCategory, std::map<std::int32_t, std::int32_t>> _locatedTypes;
};

} // namespace game
