/*
 * Declares the page of passive effects with its two kinds of cells and the data of a totals box.
 * The owner stores a filter with SetFilterList and then calls SetStatus to rebuild the contents.
 * After that, Update handles mode changes, while the owner polls for presses of the filter button.
 */
#pragma once

#include "menus/status/profile/PassiveSkills.h"
#include "menus/status/profile/UIProfilePage.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <vector>

namespace game {

// A list row with a passive effect, its job, and a badge with its source.
class UIPassiveSkillItem final : public LegacyUITableViewItemBase {
public:
    // Cell size that List passes to its scroll area.
    static constexpr std::int32_t Width = 512, Height = 52;

    UIPassiveSkillItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void SetData(const UIPassiveSkillItemData& data, std::int32_t index);

private:
    LegacyUIRawImage _baseImage, _typeImage;
    engine::Ref<CustomText> _skillNameText, _jobNameText, _typeText;
};

// A total of passive effects, in a box that fits its text.
struct UIPassiveTotalItemData {
    std::string value;
    // Position of the box's centre in the scrolled content, with y negative downwards, and the
    // outer size including the text margins.
    engine::Vector2 pos, size;
    // Applies to the text alone; size already takes it into account.
    float textScale = 1;
};
class UIPassiveTotalItem final : public LegacyUITableViewItemBase {
public:
    // Height is that of a box with one line of text. The actual size of each box comes from its
    // data.
    static constexpr std::int32_t Width = 40, Height = 40;

    UIPassiveTotalItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void SetData(const UIPassiveTotalItemData& data);

private:
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _valueText;
};

// The page with a character's passive effects: individual effects, or their totals.
class UIPassiveMenu final : public UIProfilePage {
public:
    UIPassiveMenu(engine::RectTransform& parent, const StatusMenuContext& context);

    void Destroy() override;
    void SetSize(float width, float height) override;
    void SetEnableControl(bool enabled) override;
    void SetStatus() override;
    void Update() override;
    void UpdateLoopAnimation(float t) override;
    void ModeChange(bool isList);
    // Reports nothing while the totals are shown, as the button is hidden then.
    bool GetFilterButtonPushedFlag() const { return _isList && _filterButton.GetPushedFlag(); }
    // Only stores the filter; the rows change with the next SetStatus.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }

private:
    // A list whose rows can't be tapped.
    template <class Data, class Item>
    class List final : public LegacyUIListBase<Data, Item>, private LegacyUITableViewListener {
    public:
        List(engine::RectTransform& parent, std::int32_t itemNum, const LegacyUICreator& uiCreator);

    private:
        // Fills one cell, or hides it if the data has no such index.
        void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
        void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
        void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    };

    void SetTotal();

    List<UIPassiveSkillItemData, UIPassiveSkillItem> _passiveList;
    List<UIPassiveTotalItemData, UIPassiveTotalItem> _passiveTotal;
    LegacyUIRawImageButton _filterButton, _modeChangeButton;
    std::vector<SortFilterTypeData> _filterList;
    // Must agree with which list is active, so change it only through ModeChange.
    bool _isList = true;
};

} // namespace game
