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

// All that is seen of the smithing menu, and where it stands. The pages fill it, and ask what was pushed. Parts that
// aren't needed from the beginning are made at their first use.
class BlackSmithUI final {
public:
    static constexpr float RotateSensitivity = 0.75f; // degrees that a drag turns the model by, for each pixel

    explicit BlackSmithUI(const FieldContext& fieldContext);
    ~BlackSmithUI();
    BlackSmithUI(const BlackSmithUI&) = delete;

    void LocateObjects();     // call it when the screen has another size, or after something was made
    void Update();            // once a frame
    void UpdateAnimation();   // once a frame
    bool IsAnimation() const; // a window opens or closes
    void TotalizedEnableStatedChanged(bool enabled);
    void Close();             // closes all that is open
    void HideBuildupInfoUI(); // closes the panel, and hides the model

    void ShowTalkWindow(std::int32_t message); // what the smith says; 0 for nothing

    // Shows the model of an item, which the player can turn. If the item has none, nothing is shown.
    void Load3DModel(const ItemData& itemData);

    // Shows by an effect over the panel how the work went. It lasts until the player touches the screen, or until
    // HideEnhancedEffect.
    void StartEnhancedEffect(bool great);
    void HideEnhancedEffect();
    bool IsEnhancedEffect() const;

    // The popups that sort or filter a list; each list has its own.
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
    std::unique_ptr<ItemHelpUI> itemHelpUI; // this and its state are null before their first use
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
