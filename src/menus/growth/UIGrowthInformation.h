#pragma once

#include "menus/job/LegacyUIJobSkillItemList.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIExperienceBar.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Message;

// The upgrade level of a rune or mount, or the difference that an action would make.
struct UIGrowthStatus {
    std::int32_t limitBreakCount = 0;
    std::int32_t rank = 0, maxRank = 0; // numbers of stars, which replace limitBreakCount; 0 hides the stars
    std::int32_t level = 0, maxLevel = 0;
    std::int32_t exp = 0, nextExp = 0;
};

// The details panel of the selected row: its stats, and below them its effects, its cost, or a note. The menu updates
// it once per frame, and polls its buttons.
class UIGrowthInformation final : private IUIAnimationLoop {
public:
    // IDs of the menu's messages. The IDs for the names of further stats follow firstStatus.
    struct Texts {
        std::int32_t firstStatus, add, skills, materials, change; // if materials is 0, their list has no heading
    };
    // Positions are relative to the centre of the panel.
    struct Layout {
        // The canvas of the panel's contents, from UICanvasList. It may be in front of the window's canvas, so that
        // other widgets, such as a model preview, are drawn between the window and its contents.
        std::int32_t canvas;
        engine::Vector2 firstStatus;
        // The width of the title's background, and the value's position from the centre of the row.
        float statusTitleWidth, statusValueX;
        float skillsY;
        float materialsY, materialsHeight;
    };
    enum class Page { None, Skills, Materials, Note };

    UIGrowthInformation(UICanvas& uiCanvas, const FieldMessageResource& message, const Message& own, const Texts& texts,
                        const Layout& layout, const LegacyUICreator& uiCreator);
    UIGrowthInformation(const UIGrowthInformation&) = delete;
    void Destroy();

    void SetName(std::string_view name) { _window.frame.SetName(name); }
    void SetPicture(const std::string& fileName) { _picture.Show(fileName, fileName + "_a", _uiResourceManager); }
    void SetStatus(const UIGrowthStatus& status, bool hasExp);
    void SetDiffStatus(const UIGrowthStatus& difference);
    void HideExpBar() { _expBar.SetActive(false); }
    void HideStatus();
    void SetSkills(std::vector<UIJobInformationData> rows) { _skillList.UpdateItemList(std::move(rows)); }
    void SetMaterials(const UINpcShopItemData& cost, const MasterDatas& masterDatas);
    void SetConfirmButton(std::string_view text, bool enabled);  // the button below the costs
    void SetNote(std::string_view title, std::string_view text); // a text without a title can have several lines
    void ShowPage(Page page);
    void SetChangeButtonActive(bool active); // the button that switches between skills and materials

    bool GetConfirmButtonPushedFlag() const { return _confirmButton.IsActive() && _confirmButton.GetPushedFlag(); }
    bool GetChangeButtonPushedFlag() const { return _changeButton.IsActive() && _changeButton.GetPushedFlag(); }
    bool IsChangeButtonActive() const { return _changeButton.IsActive(); }
    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _materialList.pointerUpCallBack = std::move(callBack);
    }
    void SetSkillPointerUpCallBack(std::function<void(const UIJobInformationData&)> callBack) {
        _skillList.pointerUpCallBack = std::move(callBack);
    }

    void Update();
    void LocateObject();
    engine::Vector2 GetPosition() const { return _window.GetRootPosition(); }
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const { return _window.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    struct StatusRow {
        LegacyUIRawImage base, titleBase;
        engine::Ref<CustomText> title, value, difference;
    };
    enum StatusIndex : std::size_t { LimitBreak, Level, MaxLevel, Exp, NeedExp, StatusMax };

    std::vector<StatusRow> CreateStatusRows(const LegacyUICreator& uiCreator) const;
    StatusRow CreateStatusRow(StatusIndex index, const LegacyUICreator& uiCreator) const;
    void SetActive(StatusRow& row, bool active) const;
    void UpdateLoopAnimation(float t) override;

    const Message& _message; // messages of the owning menu
    const Texts _texts;
    const Layout _layout;
    UIResourceManager _uiResourceManager{5}; // loads the image of _picture

    // In drawing order, from back to front.
    LegacyUIInformationWindow _window;
    LegacyUILoadedImage _picture;
    LegacyUIAnimationObjectNew _contents; // animated together with the window
    std::vector<StatusRow> _status;       // indexed by StatusIndex
    LegacyUILimitBreakRank _rank;
    LegacyUIExperienceBar _expBar;
    LegacyUIRawImage _lineImage;
    engine::Ref<CustomText> _pageTitleText;
    LegacyUIRawImage _noteBase, _noteLine;
    engine::Ref<CustomText> _noteTitleText, _noteText;
    LegacyUIJobSkillItemList _skillList;
    LegacyUINpcShopMaterialItemList _materialList;
    LegacyUIRawImageButton _confirmButton, _changeButton;
};

} // namespace game
