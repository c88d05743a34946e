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

// All widgets of the smithing menu, and their layout. The pages fill them, and poll their buttons. Elements that aren't
// needed initially are created on first use.
class BlackSmithUI final {
public:
    static constexpr float RotateSensitivity = 0.75f; // model rotation per pixel of a drag, in degrees

    explicit BlackSmithUI(const FieldContext& fieldContext);
    ~BlackSmithUI();
    BlackSmithUI(const BlackSmithUI&) = delete;

    void LocateObjects();     // call when the screen is resized, or after an element was created
    void Update();            // call once per frame
    void UpdateAnimation();   // call once per frame
    bool IsAnimation() const; // whether a window is opening or closing
    void TotalizedEnableStatedChanged(bool enabled);
    void Close();             // closes all open elements
    void HideBuildupInfoUI(); // closes uiBlackSmithInfo, and destroys the displayed model

    void ShowTalkWindow(std::int32_t message); // the smith's message; 0 for none

    // Shows the model of an item, which the player can rotate. If the item has none, nothing is shown.
    void Load3DModel(const ItemData& itemData);

    // Plays an effect over the panel that shows whether the result was great. It lasts until the player touches the
    // screen, or until HideEnhancedEffect.
    void StartEnhancedEffect(bool great);
    void HideEnhancedEffect();
    bool IsEnhancedEffect() const;

    // Return the popup that sorts or filters a list, depending on `category`.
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
    std::unique_ptr<MenuDialog> dialog; // prompts and messages of the pages
    std::shared_ptr<UIWrapButton> uiEffectSkipButton;
    std::unique_ptr<ItemHelpUI> itemHelpUI; // null until the player first opens the item help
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
