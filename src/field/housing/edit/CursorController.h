#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

namespace engine {
class Material;
} // namespace engine

namespace game {

class HousingBlock;
class IEffect;
class IResource;
struct HousingGeneralParameter;

// Highlights the selection in the room: its projection onto the current plane, coloured by whether it can be placed
// there, and a light in each of its cells.
class CursorController {
public:
    explicit CursorController(const HousingGeneralParameter& room);
    ~CursorController();
    CursorController(const CursorController&) = delete;

    void SelectNewObject(const HousingBlock& block);    // a new block that hasn't been placed yet
    void SelectSettedObject(const HousingBlock& block); // a block in the room
    void Deselect();
    CursorState GetCursorState() const { return _cursorState; }

private:
    void Select(const HousingBlock& block, CursorState state);
    void PlaceLights(const HousingBlock& block);

    const HousingGeneralParameter& _room;
    CursorState _cursorState = CursorState::Locatable;
    engine::Ref<engine::SceneObject> _cursorObject;
    std::shared_ptr<engine::Material> _cursorMaterial;
    std::shared_ptr<IResource> _lightResource;
    std::vector<engine::Ref<IEffect>> _lights; // hidden lights are reused
};

} // namespace game
