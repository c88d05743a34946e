#pragma once

#include "data/player/item/UniqueItemData.h"
#include "ui/menuwidgets/LegacyUIEquipItemAdjustSlider.h"
#include "ui/menuwidgets/UISystemMenuItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>

namespace game {

struct StatusMenuContext;
enum class EquipsIndex;

// Moves, rotates and scales an equipped item, and attaches it to another part of the body. The model shows changes
// immediately. They can be reverted until the player confirms.
class UIEquipAdjustWindow final : private IUIAnimationLoop, private LegacyUITableViewListener {
public:
    UIEquipAdjustWindow(engine::RectTransform& parent, const StatusMenuContext& context);
    ~UIEquipAdjustWindow() { RestoreItem(); }
    void Destroy();
    void SetSize(float width, float height);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetActive(bool active);
    void SetEnableControl(bool enabled);

    std::function<void()> reloadCallBack; // called when the model must be rebuilt

    void Open(EquipsIndex part, std::shared_ptr<UniqueItemData> item);
    void Close(bool keepsChanges); // shows the usage instructions afterwards
    bool Update();                 // call once per frame; true when the player has confirmed or cancelled
    bool IsChanged() const;
    const std::shared_ptr<UniqueItemData>& GetItem() const { return _item; } // null while no item is being adjusted

private:
    enum TabType : std::int32_t { Position, Rotation, Scale, StandardPosition, Max };

    struct Values {
        bool operator==(const Values&) const = default;

        std::array<engine::Vector3, 3> axes; // position, rotation and scale, indexed by TabType
        ItemCustomizeStandardPositionType standardPosition{};
    };
    static Values GetValues(const UniqueItemData& item);
    void SetValues(const Values& values); // also updates the model
    void RestoreItem();

    void ChangeTab(TabType tab);
    void SetSliders();
    void UpdateAcceAdjust();
    void UpdateSyncButtons();
    void SetSync(std::size_t axis, bool isSync);
    void ShowPlacement() const;
    void UpdateButtons();

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _positionList.UpdateLoopAnimation(t); }

    const StatusMenuContext& _context;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage; // shown with _emptyText while no item is being adjusted
    engine::Ref<CustomText> _emptyText;
    LegacyUITabWindow _tabWindow;
    LegacyUIRawImageButton _decisionButton, _resetButton, _allResetButton;
    std::array<std::unique_ptr<LegacyUIEquipItemAdjustSlider>, 3> _sliders; // for x, y and z
    std::array<LegacyUIRawImageButton, 3> _syncButtons;                     // link the axes for scaling
    std::array<bool, 3> _isSyncs{};
    LegacyUIListBase<UISystemMenuItemData, UISystemMenuItem> _positionList;

    TabType _tab = Position;
    EquipsIndex _part{};
    std::shared_ptr<UniqueItemData> _item;
    Values _current, _before;
    bool _wasCustomized = false;
};

} // namespace game
