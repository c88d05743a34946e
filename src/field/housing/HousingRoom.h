#pragma once

#include "core/const/HousingTypes.h"
#include "engine/scene/SceneObject.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class IResource;
class MasterDatas;
class MasterHousingRoomData;

// How a room looks by itself, by rows of the master tables.
struct HousingRoomId {
    bool operator==(const HousingRoomId&) const = default;

    std::int32_t landscapeId = 0, ceilingId = 0, floorId = 0, wallId = 0;
};

// The shell of a room: walls, floor, ceiling, and what is outside. What is there stays until the next has loaded. While
// somebody edits the room, it hides what stands between the camera and the inside.
class HousingRoom {
public:
    explicit HousingRoom(HousingRoomSizeFlag size) : _roomSizeFlag(size) {}
    ~HousingRoom();
    HousingRoom(const HousingRoom&) = delete;

    // Nothing for a row that has no model for the room's size, or whose model is there already.
    void ChangeWall(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeCeiling(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeFloor(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeLandscape(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeAll(const HousingRoomId& ids, const MasterDatas& masterDatas);
    void ChangeRoomSize(const HousingRoomId& ids, HousingRoomSizeFlag size, const MasterDatas& masterDatas);

    bool IsLoading() const;
    void LoadUpdate(); // once a frame while it loads
    void Update(engine::Vector3 cameraPosition);
    void OnChangeEdit() { _enableCulling = true; }
    void OnChangeWalkThrough(); // from now on all of the room is seen
    void SetActive(bool active);

private:
    struct Part {
        std::string name;                // of its model
        std::shared_ptr<IResource> next; // while it loads
        engine::Ref<engine::SceneObject> model;
    };
    // A side of the walls. It is hidden from behind.
    struct WallParam {
        engine::Ref<engine::SceneObject> side;
        engine::Vector3 position, normal;
    };

    void Change(Part& part, const MasterHousingRoomData& table, std::string_view folder, std::int32_t id);
    void FindSides();
    std::array<Part*, 4> GetParts() { return {&_wall, &_floor, &_ceiling, &_landscape}; }

    HousingRoomSizeFlag _roomSizeFlag;
    Part _wall, _floor, _ceiling, _landscape;
    std::array<WallParam, 4> _walls; // north, east, south and west, those that the model has
    bool _enableCulling = true, _isActive = true;
};

} // namespace game
