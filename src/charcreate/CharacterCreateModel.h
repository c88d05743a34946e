#pragma once

#include "charcreate/CharacterCreateLook.h"
#include "core/util/EnumArray.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>

namespace engine {
class Transform;
}

namespace game {

class CharacterCreatePlayEmotionCommand;
class HumanCustom;
class MasterDatas;
class ModelObject;
enum class BodyPartsType;
struct CharacterCreatePartsData;
struct CharacterCreateWardrobe;

// A model in character creation: one of the choices, or the one that is edited. All settings can be read back. Faces
// and hairs are wardrobe indices.
class CharacterCreateModel {
public:
    enum class ControlState { Normal = 0, Selected = 1, Deselected = 2 };

    // Takes ownership of the model, which may already have clothes. The wardrobe and the tables must outlive this
    // object.
    CharacterCreateModel(ModelObject& modelObject, const CharacterCreateWardrobe& wardrobe,
                         const MasterDatas& masterDatas);
    ~CharacterCreateModel();
    CharacterCreateModel(const CharacterCreateModel&) = delete;

    void SetVisible(bool visible);
    bool IsVisible() const;
    void SetColor(engine::Color color); // tints the whole model
    engine::Color GetColor() const { return _color; }
    void SetAlpha(float alpha) { SetColor({_color.r, _color.g, _color.b, alpha}); }

    // The model's position on the page. The stage moves it there.
    void SetRootPosition(engine::Vector3 position) { _rootPosition = position; }
    engine::Vector3 GetRootPosition() const { return _rootPosition; }
    void SetPosition(engine::Vector3 position);
    engine::Vector3 GetPosition() const;
    void SetRotation(engine::Quaternion rotation);
    engine::Quaternion GetRotation() const;
    engine::Transform& GetTransform() const;
    void NeedScale(); // recalculates the body's height, and keeps the feet on the ground

    // An index of -1 removes the part. A new part gets the current colours, and its own default shapes.
    void SetFace(std::int32_t index);
    std::int32_t GetFace() const { return _faceIndex; }
    void SetHair(CharacterCreateHairMode hair, std::int32_t index);
    std::int32_t GetHair(CharacterCreateHairMode hair) const { return _hairIndices[hair]; }
    // Returns null if the model has no such hair.
    const CharacterCreatePartsData* GetHairParts(CharacterCreateHairMode hair) const;

    void SetPartColor(CharacterCreateColorType part, engine::Color color);
    engine::Color GetPartColor(CharacterCreateColorType part) const { return _colors[part]; }
    // Shapes that the current parts don't support are ignored, and read as 0.
    void SetShape(CharacterCreateShape shape, std::int32_t value);
    void SetBody(std::int32_t age, std::int32_t weight, std::int32_t height);
    std::int8_t GetShape(CharacterCreateShape shape) const;
    bool IsValidShape(CharacterCreateShape shape) const;
    CharacterCreateRange GetHairAdjustRange(CharacterCreateHairMode hair, std::int32_t index) const;

    const CharacterCreateWardrobe& GetWardrobe() const { return _wardrobe; }
    ModelObject& GetModelObject() const;

    ControlState state = ControlState::Normal;
    std::shared_ptr<CharacterCreatePlayEmotionCommand> command; // the running reaction to a tap, or null

private:
    void ChangePart(BodyPartsType type, const CharacterCreatePartsData* part);
    void ApplyMeshParameter();
    void ApplyPartColor(CharacterCreateColorType part);
    void ApplyPartColors();

    engine::Ref<ModelObject> _modelObject;
    HumanCustom& _custom; // owned by the model
    const CharacterCreateWardrobe& _wardrobe;
    const MasterDatas& _masterDatas;
    engine::Vector3 _rootPosition;
    engine::Color _color = engine::Color::White();
    std::int32_t _faceIndex = -1;
    EnumArray<CharacterCreateHairMode, std::int32_t> _hairIndices;
    EnumArray<CharacterCreateColorType, engine::Color> _colors;
    bool _eyeBlinkEnabled = true; // some faces don't blink
};

} // namespace game
