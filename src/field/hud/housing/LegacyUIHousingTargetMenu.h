#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <memory>
#include <string>

namespace game {

class Character;
class MapActionPoint;
class TargetMenuField;
class UICanvas;
struct FieldContext;

// Shows a button for the object nearest to the player in a room, with the object's name. Pressing the button interacts
// with the object, and so does a tap on the object itself. The owner must call Destroy.
class LegacyUIHousingTargetMenu {
public:
    LegacyUIHousingTargetMenu(UICanvas& canvas, const LegacyUICreator& uiCreator, const FieldContext& context,
                              const TargetMenuField& field); // the menu is initially hidden
    void Destroy();

    void SetActive(bool active);                // whether the button may be visible
    void Update();                              // once a frame while active
    bool OnPointerClick(engine::Vector2 touch); // a tap on the screen; returns false if it hits no target
    void LocateObjects();                       // call again when the screen size changes

private:
    bool HasTarget() const;
    bool CanActivate() const;
    void UpdateTarget();
    void ForgetTarget();
    void SetTarget(const std::string& name, engine::Color color);
    void Show(bool show);

    const FieldContext& _context;
    const TargetMenuField& _field;
    std::shared_ptr<Character> nearestCharacter; // null unless the target is a character
    std::shared_ptr<MapActionPoint> nearestActionPoint;
    LegacyUIRawImage uiTargetBase;
    engine::Ref<CustomText> uiTargetText;
    LegacyUIRawImageButton uiTargetButton;
    bool directTouched = false; // whether the target was touched since the last frame
};

} // namespace game
