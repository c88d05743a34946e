#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <string>

namespace game {

class Message;
struct HousingObjectData;

// A setting of an object in the room.
struct UIHousingBlockSettingData {
    enum class SettingType { None = 0, Adjust = 1, Fall = 2 };

    SettingType settingType{};
    std::string title, explanation;
    std::string state = {}; // "on" or "off", for toggles
    bool isOn = false;
};

class LegacyUIHousingSettingItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136, ScrollAreaHeight = 500, ScrollAreaY = 0;

    LegacyUIHousingSettingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIHousingBlockSettingData& row);

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage, _fallOffBase;
    engine::Ref<CustomText> _title, _explanation, _fallOffText;
};

// The settings of an object in the room: its offset within its cells, and whether it drops onto the object below.
class LegacyUIHousingBlockSettingMenu {
public:
    // The menu is initially hidden.
    LegacyUIHousingBlockSettingMenu(UICanvas& canvas, const LegacyUICreator& uiCreator, const Message& housingMessage);
    void Destroy() { _list.Destroy(); }

    void Open(const HousingObjectData& object, bool fallOffFlag);
    void SetFallOffFlag(bool fallOffFlag);
    void Close() { _list.StartCloseAnimation(); }
    bool GetPushedClose() const;                                // whether Close was pressed, by touch or key
    UIHousingBlockSettingData::SettingType TakePushedSetting(); // None if no setting was tapped
    void Update() { _list.Update(); }

private:
    void ShowFallOff(UIHousingBlockSettingData& row, bool fallOffFlag) const;

    const LegacyUICreator& _uiCreator;
    const Message& _message;
    LegacyUIListWindow<UIHousingBlockSettingData, LegacyUIHousingSettingItem> _list;
    UIHousingBlockSettingData::SettingType _pushed{};
};

} // namespace game
