#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

class CustomText;

// Base class of this menu's list rows: a name, an explanation, and a button on the right.
class LegacyUIJobWeaponCard : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    void SetSelectCursor(bool show);
    void UpdateJobIcon(UIResourceManager& icons); // call once per frame

    std::int32_t allIndex = 0; // index of the displayed row

protected:
    LegacyUIJobWeaponCard(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetTexts(std::string_view name, std::string_view explanation);
    void SetJobIcon(std::int32_t jobId);
    void SetColor(engine::Color color);

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUILoadedImage _jobIcon;
    engine::Ref<CustomText> _nameText, _explanationText;

private:
    engine::Color _color;
    std::int32_t _iconJobId = 0; // the job whose icon is being loaded; 0 for none
};

} // namespace game
