/*
 * Declares the rows for setting up a new room, each with the plain data that fills it. The owner
 * passes the data to SetData, which copies the texts into labels and clears the cursor, so
 * SetSelectCursor(true) belongs after it. The size row also has a selection frame, which the owner
 * controls separately.
 */
#pragma once

#include "core/const/HousingTypes.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A setting of a new room, such as its size, and its current value.
struct UIHousingRoomSettingCategoryItemData {
    enum class SettingCategory { None = 0, RoomGrade = 1, RoomName = 2 };

    SettingCategory category{};
    std::string title, explanation, name;
};

class LegacyUIHousingRoomSettingCategoryItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 96;

    LegacyUIHousingRoomSettingCategoryItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIHousingRoomSettingCategoryItemData& row);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _uiBase, _uiLine;
    engine::Ref<CustomText> _textTitle, _textExplanation, _textName;
};

// An available room size.
struct UIHousingRoomSettingItemData {
    HousingRoomGrade roomGrade{};
    // The row displays name but not explanation, which is left to the owner of the data.
    std::string name, explanation;
    std::string costText; // price to unlock the size; empty if already unlocked
};

class LegacyUIHousingRoomSettingItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 64;

    LegacyUIHousingRoomSettingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIHousingRoomSettingItemData& row);
    // SetData does not touch this frame, so a row that receives other data needs this call as
    // well.
    void SetSelected(bool selected) { _uiSelectedFrame.SetActive(selected); }
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    // Derived from costText in SetData, and kept so that SetSelectCursor can choose the tint
    // without the data.
    bool _enabled = true;
    LegacyUIRawImage _uiBase, _uiLockIcon, _uiCostIcon, _uiSelectedFrame;
    engine::Ref<CustomText> _textName, _textNeedCost;
};

} // namespace game
