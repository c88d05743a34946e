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

// The window with the sets of equipment, or the looks, that the player has saved: page by page, with buttons for what
// can be done with the selected one. Its owner fills it, updates it once a frame, and asks its buttons.
class UIDividedEquipTemplateMenu final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    enum class ToolButton : std::int32_t { None = -1, Update = 0, Rename = 1, Move = 2, Delete = 3 };
    enum class Kind { Equip, Avatar };
    using Row = UIDividedEquipTemplateMenuItemData;

    static constexpr std::int32_t TemplateViewLimit = 5; // rows of a page

    UIDividedEquipTemplateMenu(Kind kind, UICanvas& uiCanvas, const FieldMessageResource& message,
                               const LegacyUICreator& uiCreator);
    UIDividedEquipTemplateMenu(const UIDividedEquipTemplateMenu&) = delete;
    void Destroy();

    // By the button of a row, or its hint.
    std::function<void()> addTemplateCallBack;                 // the free place is to be used
    std::function<void(const Row& row)> equipTemplateCallBack; // that set is wanted
    std::function<void(const Row& row)> previewTemplateCallBack;

    // All of them; the page stays, as far as there is one. What was selected isn't any more.
    void UpdateItemList(std::span<const Row> rows, std::int32_t capacity);
    void ShowPage(std::int32_t page);           // from 1
    void SelectItemByIndex(std::int32_t index); // on the page; -1 for none
    const Row* GetSelectedData();               // null for none

    void Update();
    ToolButton GetPushedToolButton() const;
    bool GetPushedFlagCloseButton() const; // or the key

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

    const Message& _message; // of the status menu
    const LegacyUICreator& _uiCreator;
    Kind _kind;
    UIDividedEquipTemplateMenuItem::Texts _itemTexts;
    UIResourceManager _uiResourceManager{10}; // the icons of jobs
    std::vector<Row> _rows;

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _baseImage, _baseFrameImage;
    LegacyUIListBase<Row, UIDividedEquipTemplateMenuItem> _scrollArea;
    std::array<LegacyUIRawImageButton, ToolButtonMax> _toolBarButtons;
    LegacyUIRawImageButton _closeButton;
    LegacyUIRawImage _templateNumBaseImage;
    engine::Ref<CustomText> _templateNumText;
    LegacyUIPresentBoxPageControl _pager;
    std::int32_t _selectedIndex = -1; // on the page
    bool _enableControl = false;
};

} // namespace game
