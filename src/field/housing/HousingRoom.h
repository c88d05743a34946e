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

// The shell of a room: walls, floor, ceiling, and surroundings. A part stays until its replacement has loaded. In the
// editor, the walls between the camera and the interior are hidden.
class HousingRoom {
public:
    explicit HousingRoom(HousingRoomSizeFlag size) : _roomSizeFlag(size) {}
    ~HousingRoom();
    HousingRoom(const HousingRoom&) = delete;

    // Does nothing if the row has no model for the room's size, or if that model is already in use.
    void ChangeWall(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeCeiling(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeFloor(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeLandscape(std::int32_t id, const MasterDatas& masterDatas);
    void ChangeAll(const HousingRoomId& ids, const MasterDatas& masterDatas);
    void ChangeRoomSize(const HousingRoomId& ids, HousingRoomSizeFlag size, const MasterDatas& masterDatas);

    bool IsLoading() const;
    void LoadUpdate(); // once a frame while the room loads
    void Update(engine::Vector3 cameraPosition);
    void OnChangeEdit() { _enableCulling = true; }
    void OnChangeWalkThrough(); // shows the whole room from now on
    void SetActive(bool active);

private:
    struct Part {
        std::string name;                // of the current model
        std::shared_ptr<IResource> next; // null unless loading
        engine::Ref<engine::SceneObject> model;
    };
    // One of the walls. It is hidden when seen from outside.
    struct WallParam {
        engine::Ref<engine::SceneObject> side;
        engine::Vector3 position, normal;
    };

    void Change(Part& part, const MasterHousingRoomData& table, std::string_view folder, std::int32_t id);
    void FindSides();
    std::array<Part*, 4> GetParts() { return {&_wall, &_floor, &_ceiling, &_landscape}; }

    HousingRoomSizeFlag _roomSizeFlag;
    Part _wall, _floor, _ceiling, _landscape;
    std::array<WallParam, 4> _walls; // north, east, south and west, as far as the model has them
    bool _enableCulling = true, _isActive = true;
};

} // namespace game
