#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>

namespace engine {
class Template;
}

namespace game {

class HousingBlockResources;
class IEffect;
struct HousingObjectData;

// An object in a room: a block, a piece of furniture, or a portal to the next room. Its model loads asynchronously;
// until it is ready, the owner must call Update once a frame. It can be moved at any time.
class HousingBlock {
public:
    enum class GameMode { Edit = 0, WalkThrough = 1, Visit = 2 };

    HousingBlock(HousingBlockResources& resources, const HousingObjectData& masterData, const HousingGridPosition& room,
                 GameMode mode);
    ~HousingBlock();
    HousingBlock(const HousingBlock&) = delete;

    void StartInstantiate();
    void Update();
    bool IsLoading() const { return _isLoading; }

    const HousingObjectData& GetMasterData() const { return _masterData; }
    engine::SceneObject* GetModel() const { return _model.Get(); } // null if there is no model
    const HousingGridPosition& GetGridPos() const { return _gridPos; }
    std::int32_t GetRotY() const { return _rotY; }
    const HousingGridPosition& GetAdjustValue() const { return _adjustValue; }
    bool GetFallOffFlag() const { return _fallOffFlag; }

    void SetGridPosition(const HousingGridPosition& cell);
    void SetRotation(std::int32_t rotY);                   // in quarter turns
    void SetAdjustValue(const HousingGridPosition& steps); // offset within its cells, in hundredths of a unit
    // Call this when the room is resized around its centre. `room`: the new size. The object's cell shifts by half of
    // the difference.
    void ChangeGridMaxPosition(const HousingGridPosition& room);
    // Whether the object drops onto what is below it, except in GameMode::Edit.
    void SetFallOffFlag(bool enabled) { _fallOffFlag = enabled; }
    void SetMode(GameMode mode);
    void SetActive(bool active);

    engine::Vector3 CalcWorldPosition() const;          // bottom centre of the object, before any fall
    engine::Vector3 CalcActivatedWorldPosition() const; // current bottom centre, after any fall
    engine::Vector3 CalcUiTargetPoint() const;          // centre of the object's cells
    engine::Vector3 CalcEffectPosition() const;         // in front of the object
    HousingObjectShapeData CalcRotateShape() const;

    void ShowPortal(const engine::Template* effect); // in the editor only; in the other modes, portals are triggers

private:
    bool TryInstantiate();
    void FallOff();
    void Place(engine::Vector3 position);

    HousingBlockResources& _resources;
    const HousingObjectData& _masterData;
    HousingGridPosition _room;
    HousingGridPosition _gridPos = HousingGridPosition::invalidPosition;
    std::int32_t _rotY = 0;
    HousingGridPosition _adjustValue;
    bool _fallOffFlag = false, _isActive = true, _isLoading = false;
    GameMode _currentMode;
    engine::Ref<engine::SceneObject> _model;
    engine::Ref<IEffect> _portalEffect;
};

} // namespace game
