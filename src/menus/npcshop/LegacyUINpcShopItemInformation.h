#pragma once

#include "ui/menuwidgets/cost/LegacyUIBoxGachaInformationCostLabel.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <functional>
#include <memory>

namespace game {

class LegacyUIIconLoadTask;
struct FieldContext;
struct SkillData;

// The panel at the right that shows details of a shop's selected row: icon, costs, and the amount that the player
// already owns. The menu must update it once per frame.
class LegacyUINpcShopItemInformation final : private IUIAnimationLoop {
public:
    explicit LegacyUINpcShopItemInformation(const FieldContext& fieldContext);
    ~LegacyUINpcShopItemInformation();
    LegacyUINpcShopItemInformation(const LegacyUINpcShopItemInformation&) = delete;

    void SetNpcShopItemData(const UINpcShopItemData& row);
    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _materialItemList.pointerUpCallBack = std::move(callBack);
    }

    void Update();
    void LocateObject() { _window.LocateObject(); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled) { _materialItemList.SetEnableControl(enabled && _window.IsOpen()); }

private:
    void UpdateLoopAnimation(float t) override { _materialItemList.UpdateLoopAnimation(t); }
    void SetHeldLabel(const UINpcShopItemData& row);
    void SetIcon(const UINpcShopItemData& row);
    // These functions return false for an item or skill without an icon.
    bool SetItemIcon(const ItemData& item);
    bool SetHairIcon(const ItemData& item);
    bool SetSkillIcon(const SkillData& skill);
    template <class Task, class Load>
    bool LoadIcon(Load load);
    void SetIconImage(); // shows the icon once it is loaded

    const FieldContext& _context;
    UIResourceManager _uiResourceManager{2};
    std::unique_ptr<LegacyUIIconLoadTask> _loadingResource; // null when nothing is loading

    // In drawing order, back to front.
    LegacyUIInformationWindow _window;
    LegacyUIRawImage _iconImage;
    LegacyUINpcShopMaterialItemList _materialItemList;
    LegacyUIBoxGachaInformationCostLabel _costLabel;
};

} // namespace game
