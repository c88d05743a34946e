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

// The model of a piece of equipment, at the upper left of the panel that explains it. It turns when a finger moves over
// the part of the screen that no widget covers. The panel hides it while it slides, and has it placed once it stands.
class LegacyUIJobWeaponModelView {
public:
    LegacyUIJobWeaponModelView(UICanvas& uiCanvas, const LegacyUICreator& uiCreator, engine::RectTransform& panel);
    LegacyUIJobWeaponModelView(const LegacyUIJobWeaponModelView&) = delete;
    void Destroy(); // has to be called before the panel is destroyed

    void SetItemData(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    void SetActive(bool active); // hidden at first
    void SetEnableControl(bool enabled);
    void LocateObjects(); // whenever the panel has moved, or the screen has another size

private:
    void ShowOrHide();

    engine::RectTransform& _parentObject;
    bool _hasModel = false, _isActive = false;
    LegacyUIGestureRecognizer _modelAreaGesture;
    engine::Ref<LegacyUIView> _modelDragArea;
    std::shared_ptr<UIWrap3DModel> _uiEquip3DModel;
};

} // namespace game
