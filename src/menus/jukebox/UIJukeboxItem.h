#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
struct UIJukeboxData;

// A song in the jukebox's list. Unavailable songs are grey.
class UIJukeboxItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ScrollAreaHeight = 448; // leaves space for the button that plays all songs

    UIJukeboxItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJukeboxData& data);
    void SetSelected(bool selected) { _uiSelectedFrame.SetActive(selected); }
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    bool _isPlayable = true;
    LegacyUIRawImage _uiBaseImage, _uiSelectedFrame;
    engine::Ref<CustomText> _textTitleName;
};

} // namespace game
