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

// Shows the 3D model of an equipment item in the upper left corner of the panel that describes the item. The player
// rotates the model by dragging outside of all widgets. The panel has to hide the model during its slide animation, and
// call LocateObjects afterwards.
class LegacyUIJobWeaponModelView {
public:
    LegacyUIJobWeaponModelView(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, engine::RectTransform& panel);
    LegacyUIJobWeaponModelView(const LegacyUIJobWeaponModelView&) = delete;
    void Destroy(); // call this before the panel is destroyed

    void SetItemData(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    void SetActive(bool active); // the model is hidden by default
    void SetEnableControl(bool enabled);
    void LocateObjects(); // call this after the panel was moved or the screen resized

private:
    void ShowOrHide();

    engine::RectTransform& _parentObject;
    bool _hasModel = false, _isActive = false;
    LegacyUIGestureRecognizer _modelAreaGesture;
    engine::Ref<LegacyUIView> _modelDragArea;
    std::shared_ptr<UIWrap3DModel> _uiEquip3DModel;
};

} // namespace game
