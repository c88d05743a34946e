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

// What is right in front of the player who walks through a room to furnish it: one button, with the name of the nearest
// thing, that uses it. The player can also tap the thing itself. Whoever made it calls Destroy.
class LegacyUIHousingTargetMenu {
public:
    LegacyUIHousingTargetMenu(UICanvas& canvas, const LegacyUICreator& uiCreator, const FieldContext& context,
                              const TargetMenuField& field); // hidden
    void Destroy();

    void SetActive(bool active);                // whether it may show
    void Update();                              // once a frame while it may
    bool OnPointerClick(engine::Vector2 touch); // a tap on the screen; false when nothing is there
    void LocateObjects();                       // again when the screen is another

private:
    bool HasTarget() const;
    bool CanActivate() const;
    void UpdateTarget();
    void ForgetTarget();
    void SetTarget(const std::string& name, engine::Color color);
    void Show(bool show);

    const FieldContext& _context;
    const TargetMenuField& _field;
    std::shared_ptr<Character> nearestCharacter; // at most one of the two
    std::shared_ptr<MapActionPoint> nearestActionPoint;
    LegacyUIRawImage uiTargetBase;
    engine::Ref<CustomText> uiTargetText;
    LegacyUIRawImageButton uiTargetButton;
    bool directTouched = false; // since the last frame
};

} // namespace game
