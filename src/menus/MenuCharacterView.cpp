/*
 * Borrows characters from the field for display in a menu and gives them back afterwards. The
 * constructor sets up the gestures, then records the position and rotation of the characters it
 * finds. The destructor restores these and returns the models to the settings of the field. It
 * reads the context again, so the context must outlive this object.
 */
#include "menus/MenuCharacterView.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"

namespace game {

MenuCharacterView::MenuCharacterView(const FieldContext& context, const UICanvas& canvas,
                                     const std::vector<std::int32_t>& characterIds)
    : _context(context) {
    Init(canvas.getOrderInLayer(), canvas.getWorldCamera());
    characterLoader = context.characterLoader;
    canvasOrientation = context.canvasOrientation;
    ResetGesture();
    LegacyUIGestureRecognizer& gesture = modelAreaGesture;
    // These callbacks capture `this`, so the gesture view must not outlive the object. The
    // destructor destroys it.
    gesture.drag = [this](auto&, const LegacyUIDragEvent& event) { OnDragModel(event); };
    gesture.manipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        OnTouchManipulatorUpdate(event);
    };
    gesture.mouseManipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        OnMouseManipulatorUpdate(event);
    };
    modelDragArea = &context.uiCreator->CreateGestureView(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_FULLSCREEN_MENU_BG).getTransform(), gesture);
    // Gestures stay off until they are enabled explicitly.
    SetModelGestureEnabled(false);
    // IDs without a character are skipped, so there may be fewer records than IDs.
    for (const std::int32_t id : characterIds)
        if (const auto character = context.characterManager->GetUserById(id))
            characterStoreDatas.push_back({character->GetPosition(), character->GetRotation(), id});
}

MenuCharacterView::~MenuCharacterView() {
    const ConfigData& config = _context.saveData->configData;
    for (const LegacyUICharacterStoreData& stored : characterStoreDatas) {
        // Looked up again by ID, because the character may have gone since the constructor ran.
        const auto character = _context.characterManager->GetUserById(stored.characterId);
        if (Character::IsNullOrDestroy(character))
            continue;
        // The scale isn't recorded. It becomes 1, whatever it was before.
        character->SetScale(1);
        character->SetPosition(stored.position);
        character->SetRotation(stored.rotation);
        // Model settings are reset only if the record is marked as initialized and the model is
        // ready. They are fixed values, not saved ones, so another setting that the menu changes
        // needs its own line here.
        if (stored.init && character->IsModelReady()) {
            ModelObject& model = *character->modelObject;
            model.SetLightProbeEnabled(true);
            model.SetLayer(LayerNumber::Chara);
            model.SetOrderInLayer(0);
            model.SetAlphaEnabled(false);
            character->SetLookAtEnabled(true);
            model.SetUpdateWhenOffscreen(false);
            model.SetUICameraFacing(false);
            model.SetPhysicsBoneForceEnabled(true);
            // Weapons and motion parts follow the configuration as it is now, so a change made
            // while the menu was open takes effect.
            character->SetWeaponVisible(
                Character::IsWeaponVisibleByConfig(*character, config.GetWeaponAvatarVisibleType()));
            character->SetVisibleMotionWeaponByConfig(config.GetVisibleMotionWeaponType());
            character->SetVisibleMotionAccessoryByConfig(config.GetVisibleMotionAccessoryType());
            character->SetVisibleMotionHeadByConfig(config.GetVisibleMotionHeadType());
        }
        character->SetActive(false); // hidden until the field shows all characters again
    }
    modelDragArea->GetObject().Destroy();
}

} // namespace game
