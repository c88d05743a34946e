#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

// Base class of rows with a name, a description, the remaining time and an action button. Most rows have an image on
// the left. Derived classes set the content in SetData.
class LegacyUIExplainedItem : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    void Update(); // call this once a frame until the image is loaded
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // index of the row that this cell shows

protected:
    // If `icons` is null, the row has no image, and the texts use its space.
    LegacyUIExplainedItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager* icons,
                          float explanationHeight);

    LegacyUIRawImage AddReceivedStamp(const LegacyUICreator& uiCreator) const; // stamp to show instead of the button

    void SetTexts(std::string_view name, std::string_view explanation);
    void SetTime(std::string_view time);     // an empty text hides the time
    void SetButton(std::string_view text);   // an empty text hides the button
    void SetIcon(std::string_view fileName); // loads the image through `icons`
    void SetColor(engine::Color color);      // colours everything except the name and description

    engine::Ref<CustomText> _nameText, _explanationText, _limitTimeText;

private:
    UIResourceManager* const _icons;
    const engine::Vector2 _explanationSize; // maximum size of the description
    engine::Color _color = engine::Color::White();

    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRawImage _limitTimeBaseImage;
    LegacyUILoadedImage _iconImage;
};

} // namespace game
