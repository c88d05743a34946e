#pragma once

#include "engine/canvas/RectTransform.h"
#include "menus/quest/UIQuestItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class FieldMessageResource;

// A list row with a quest, or with a dungeon that is open for a limited time.
class LegacyUIQuestListItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;
    static constexpr std::int32_t ScrollAreaHeight = 450, ScrollAreaY = -30; // leaves space for the tracked quest above

    LegacyUIQuestListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                          const FieldMessageResource& message);

    void SetData(const UIQuestItemData& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;
    engine::RectTransform& GetButtonTransform() const { return _button.GetTransform(); }

    std::int32_t allIndex = 0; // list index of the displayed row

private:
    void SetQuest(const UIQuestItemData& row);
    void SetDungeon(const UIQuestItemData& row);
    void SetTexts(const std::string& name, const std::string& explanation, float height, const std::string& time);
    void SetButton(UIQuestItemData::ButtonType type);
    void SetColor(engine::Color color);

    const FieldMessageResource& _message;
    engine::Color _color;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _progressBaseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRawImage _keyQuestIconImage, _limitTimeBaseImage, _progressImage, _questCategoryImage, _keyQuestImage,
        _dailyMissionTypeImage, _selectedImage;
    engine::Ref<CustomText> _nameText, _explanationText, _progressText, _limitTimeText, _questSequenceText;
};

} // namespace game
