#pragma once

#include <map>
#include <memory>
#include <typeindex>
#include <utility>

namespace game {

class IResource;
class ItemHelpState;
class ItemHelpUI;
class LegacyUIBlackSmithBuildEffect;
class LegacyUIBlackSmithInfo;
class LegacyUIBlackSmithItemList;
class LegacyUIGestureRecognizer;
class LegacyUIEquipSlotCoreItemList;
class LegacyUIEquipSlotExpandToolItemList;
class LegacyUIMenuInputButtonHintList;
class LegacyUIMoneyWindow;
class LegacyUISortFilterEquipSlotCore;
class LegacyUISortFilterEquipSlotExpandTool;
class LegacyUISortFilterItem;
class LegacyUISortFilterPopup;
class LegacyUIView;
class MenuDialog;
class UICanvas;
class UISimpleButtonListMenu;
class UITalkWindow;
class UIWrap3DModel;
class UIWrapButton;
class UIWrapEffect;
enum class SortFilterTypeCategory : std::int32_t;
struct FieldContext;
struct ItemData;

// All that is seen of the smithing menu, and its place on the screen. The pages fill it and ask it. What isn't there
// from the beginning is made when a page first needs it.
class BlackSmithUI final {
public:
    static constexpr float RotateSensitivity = 0.75f; // degrees that a drag turns the model by, for each pixel

    explicit BlackSmithUI(const FieldContext& fieldContext);
    ~BlackSmithUI();
    BlackSmithUI(const BlackSmithUI&) = delete;

    void LocateObjects(); // when the screen has another size, or there is something new
    void Update();        // once a frame, as the next
    void UpdateAnimation();
    bool IsAnimation() const; // a window opens or closes
    void TotalizedEnableStatedChanged(bool enabled);
    void Close();             // all of it
    void HideBuildupInfoUI(); // with the model

    void ShowTalkWindow(std::int32_t message); // what the smith says; 0 for nothing

    // The model of an item, which can be turned. Nothing is shown of one that has none.
    void Load3DModel(const ItemData& itemData);

    // How the work went: light over the panel, until the player touches the screen or HideEnhancedEffect.
    void StartEnhancedEffect(bool great);
    void HideEnhancedEffect();
    bool IsEnhancedEffect() const;

    // For each list, one that sorts and one that filters.
    LegacyUISortFilterItem& GetItemPopup(SortFilterTypeCategory category);
    LegacyUISortFilterEquipSlotExpandTool& GetEquipSlotExpandToolPopup(SortFilterTypeCategory category);
    LegacyUISortFilterEquipSlotCore& GetEquipSlotCorePopup(SortFilterTypeCategory category);
    ItemHelpState& GetItemHelp();
    void CreateRootMenuList();
    void CreateSubMenuList();
    void CreateInputButtonHintList();

    std::unique_ptr<LegacyUIMoneyWindow> uiMoneyWindow;
    std::unique_ptr<LegacyUIBlackSmithItemList> uiBlackSmithItemList;
    std::unique_ptr<LegacyUIEquipSlotExpandToolItemList> uiEquipSlotExpandToolItemList;
    std::unique_ptr<LegacyUIEquipSlotCoreItemList> uiEquipSlotCoreItemList;
    std::unique_ptr<LegacyUIBlackSmithInfo> uiBlackSmithInfo;
    std::unique_ptr<LegacyUIBlackSmithBuildEffect> buildEffect;
    std::unique_ptr<MenuDialog> dialog; // what a page asks or tells
    std::shared_ptr<UIWrapButton> uiEffectSkipButton;
    std::unique_ptr<ItemHelpUI> itemHelpUI; // null until it is first needed, as the next
    std::unique_ptr<UISimpleButtonListMenu> uiRootMenuList, uiSubMenuList;
    std::unique_ptr<LegacyUIMenuInputButtonHintList> uiInputButtonHintList; // always null with a touch screen

private:
    template <class Popup>
    Popup& GetPopup(SortFilterTypeCategory category);
    std::shared_ptr<UIWrapEffect> CreateEffect(const std::shared_ptr<IResource>& resource) const;
    void DestroyModel();
    void SetModelGestureEnabled(bool enabled);
    void RotateModel(float delta);

    const FieldContext& _fieldContext;
    UICanvas& _uiCanvas;
    std::shared_ptr<UITalkWindow> _talkWindow;
    std::shared_ptr<UIWrap3DModel> _uiEquip3DModel;
    std::unique_ptr<LegacyUIGestureRecognizer> _modelAreaGesture;
    LegacyUIView* _modelDragArea = nullptr;
    std::shared_ptr<UIWrapEffect> _uiSuccessEffect, _uiGrateSuccessEffect;
    std::map<std::pair<std::type_index, SortFilterTypeCategory>, std::unique_ptr<LegacyUISortFilterPopup>> _popups;
    std::unique_ptr<ItemHelpState> _itemHelpState;
};

} // namespace game
