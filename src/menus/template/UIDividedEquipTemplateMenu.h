#pragma once

#include "menus/template/UIDividedEquipTemplateMenuItem.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <array>
#include <functional>
#include <span>
#include <vector>

namespace game {

class FieldMessageResource;
class Message;
class UICanvas;

// The window with the saved equipment sets or appearances. It has several pages, and buttons for actions on the
// selected row. The owner must fill it, update it once per frame, and poll its buttons.
class UIDividedEquipTemplateMenu final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    enum class ToolButton : std::int32_t { None = -1, Update = 0, Rename = 1, Move = 2, Delete = 3 };
    enum class Kind { Equip, Avatar };
    using Row = UIDividedEquipTemplateMenuItemData;

    static constexpr std::int32_t TemplateViewLimit = 5; // rows per page

    UIDividedEquipTemplateMenu(Kind kind, UICanvas& uiCanvas, const FieldMessageResource& message,
                               const LegacyUICreator& uiCreator);
    UIDividedEquipTemplateMenu(const UIDividedEquipTemplateMenu&) = delete;
    void Destroy();

    // Called when the player pushes a row's button or, for a preview, the text below the name of a saved set.
    std::function<void()> addTemplateCallBack;                 // the player wants to save a new set in the free slot
    std::function<void(const Row& row)> equipTemplateCallBack; // the player wants to wear this set
    std::function<void(const Row& row)> previewTemplateCallBack;

    // Sets the rows, and clears the selection. Keeps the current page if it still exists.
    void UpdateItemList(std::span<const Row> rows, std::int32_t capacity);
    void ShowPage(std::int32_t page);           // `page` starts at 1
    void SelectItemByIndex(std::int32_t index); // index on the page; -1 for none
    const Row* GetSelectedData();               // null if no row is selected

    void Update();
    ToolButton GetPushedToolButton() const;
    bool GetPushedFlagCloseButton() const; // also true for the back key

    void SetSize(float width, float height);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsActive() const { return _animObject.IsActive(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    static constexpr std::size_t ToolButtonMax = 4;

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void SetToolbarEnableControlAndColor(bool enabled);

    const Message& _message; // the status menu's messages
    const LegacyUICreator& _uiCreator;
    Kind _kind;
    UIDividedEquipTemplateMenuItem::Texts _itemTexts;
    UIResourceManager _uiResourceManager{10}; // job icons
    std::vector<Row> _rows;

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage, _baseFrameImage;
    LegacyUIListBase<Row, UIDividedEquipTemplateMenuItem> _scrollArea;
    std::array<LegacyUIRawImageButton, ToolButtonMax> _toolBarButtons;
    LegacyUIRawImageButton _closeButton;
    LegacyUIRawImage _templateNumBaseImage;
    engine::Ref<CustomText> _templateNumText;
    LegacyUIPresentBoxPageControl _pager;
    std::int32_t _selectedIndex = -1; // index on the page; -1 for none
    bool _enableControl = false;
};

} // namespace game
