#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <memory>

namespace engine {
class RectTransform;
} // namespace engine

namespace game {

class LegacyUICreator;
class LegacyUIView;
class MasterDatas;
class SaveData;
class UICanvas;
class UIWrap3DModel;
struct ItemData;

// Shows the 3D model of a piece of equipment at the upper left of the panel that describes it. Dragging outside all
// widgets rotates it. The panel hides it during its slide animation, and calls LocateObjects afterwards.
class LegacyUIJobWeaponModelView {
public:
    LegacyUIJobWeaponModelView(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, engine::RectTransform& panel);
    LegacyUIJobWeaponModelView(const LegacyUIJobWeaponModelView&) = delete;
    void Destroy(); // call it before the panel is destroyed

    void SetItemData(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    void SetActive(bool active); // hidden by default
    void SetEnableControl(bool enabled);
    void LocateObjects(); // call it when the panel has moved, or the screen was resized

private:
    void ShowOrHide();

    engine::RectTransform& _parentObject;
    bool _hasModel = false, _isActive = false;
    LegacyUIGestureRecognizer _modelAreaGesture;
    engine::Ref<LegacyUIView> _modelDragArea;
    std::shared_ptr<UIWrap3DModel> _uiEquip3DModel;
};

} // namespace game
