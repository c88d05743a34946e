#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

// A high row with a name, what it is about, how long there is time, and a button for what can be done. Most have a
// picture at the left. A row of that kind derives from it, and says in its SetData what it shows.
class LegacyUIExplainedItem : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    void Update(); // once a frame, until its picture has come
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // of the row that it shows

protected:
    // Without icons there is no picture, and the texts take its place.
    LegacyUIExplainedItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager* icons,
                          float explanationHeight);

    LegacyUIRawImage AddReceivedStamp(const LegacyUICreator& uiCreator) const; // over where the button is

    void SetTexts(std::string_view name, std::string_view explanation);
    void SetTime(std::string_view time);     // none when it is empty
    void SetButton(std::string_view text);   // likewise
    void SetIcon(std::string_view fileName); // a picture that `icons` loads
    void SetColor(engine::Color color);      // of all but the name and the explanation

    engine::Ref<CustomText> _nameText, _explanationText, _limitTimeText;

private:
    UIResourceManager* const _icons;
    const engine::Vector2 _explanationSize; // that there is room for
    engine::Color _color = engine::Color::White();

    // In the order in which they are drawn: each lies over those before it.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRawImage _limitTimeBaseImage;
    LegacyUILoadedImage _iconImage;
};

} // namespace game
