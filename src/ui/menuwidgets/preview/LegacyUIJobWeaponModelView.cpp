/*
 * Connects a 3D model, which is placed in screen coordinates, to a panel that is laid out by its
 * anchor. SetItemData starts loading and SetActive states whether the panel wants the model;
 * ShowOrHide combines the two, so they can be called in either order. Drags go through a gesture
 * view as large as the screen and turn the model.
 */
#include "ui/menuwidgets/preview/LegacyUIJobWeaponModelView.h"

#include "data/master/item/MasterItemData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIManager.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/wrap/UIWrap3DModel.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"

#include <utility>

namespace game {
namespace {

constexpr float equipmentRotateSensitivity = 0.75f; // degrees per pixel
constexpr std::int32_t equipmentModelWidth = 220, equipmentModelHeight = 160, equipmentModelOffset = 120;

} // namespace

// The gesture recognizer is declared before the drag area, so it already exists when its reference
// is passed on here.
LegacyUIJobWeaponModelView::LegacyUIJobWeaponModelView(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                       engine::RectTransform& panel)
    : _parentObject(panel),
      _modelDragArea(&uiCreator.CreateGestureView(uiCanvas.getTransform(), _modelAreaGesture)),
      _uiEquip3DModel(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIWrap3DModel>(uiCanvas))) {
    _uiEquip3DModel->setIndependentResumeFlag(true);
    _uiEquip3DModel->setSuspendImmediately();
    _modelAreaGesture.drag = [this](auto&, const LegacyUIDragEvent& event) {
        // The sign is reversed: a drag of 100 pixels to the right adds -75 degrees.
        _uiEquip3DModel->addRotationY(-equipmentRotateSensitivity * event.delta.x);
    };
}

void LegacyUIJobWeaponModelView::Destroy() {
    if (_modelDragArea)
        _modelDragArea->GetObject().DestroyImmediate();
    _uiEquip3DModel->setDestroyImmediately();
}

void LegacyUIJobWeaponModelView::SetItemData(const ItemData& item, const MasterDatas& masterDatas,
                                             const SaveData& saveData) {
    // The result decides whether there is anything to show. An item without a model leaves the
    // view suspended even while it is active.
    _hasModel = _uiEquip3DModel->startLoadingItem(item, masterDatas, saveData);
    LocateObjects();
    ShowOrHide();
}

void LegacyUIJobWeaponModelView::SetActive(bool active) {
    if (std::exchange(_isActive, active) != active)
        ShowOrHide();
}

void LegacyUIJobWeaponModelView::ShowOrHide() {
    if (_isActive && _hasModel)
        _uiEquip3DModel->resume();
    else
        _uiEquip3DModel->setSuspendImmediately();
}

void LegacyUIJobWeaponModelView::SetEnableControl(bool enabled) {
    _modelDragArea->SetUserInteractionEnabled(enabled);
    _modelAreaGesture.SetEnabled(enabled);
}

void LegacyUIJobWeaponModelView::LocateObjects() {
    const UICoordinateSystem& screen = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 panel = _parentObject.GetAnchoredPosition(); // relative to the upper right corner
    _uiEquip3DModel->setSize(equipmentModelWidth, equipmentModelHeight);
    // The panel's x counts from the right edge, and its y is negated for the model. On a screen
    // 1280 wide, a panel at (-400, -300) puts the model at 1280 - 400 - 120 = 760 and 300 - 120 =
    // 180.
    _uiEquip3DModel->setPosition(static_cast<std::int32_t>(panel.x) + screen.getWidth() - equipmentModelOffset,
                                 static_cast<std::int32_t>(-panel.y) - equipmentModelOffset);
    _modelDragArea->SetBoxColliderSize({static_cast<float>(screen.getWidth()), static_cast<float>(screen.getHeight())});
}

} // namespace game
