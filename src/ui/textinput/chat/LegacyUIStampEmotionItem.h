#pragma once

#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>

namespace game {

// A stamp or emote, with its image.
struct UIStampEmotionItemData {
    ChangingChatStatus status{};
    std::int32_t id = 0;        // 0 for empty favourite slots
    std::string filename;       // file that contains the image; empty for empty favourite slots
    std::string alphaImageName; // name of the alpha image in the file `filename`
};

// A cell that shows a stamp or emote as soon as its image is loaded.
class LegacyUIStampEmotionItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 94, Height = 94;

    LegacyUIStampEmotionItem(engine::RectTransform& parent, UIResourceManager& icons, const LegacyUICreator& uiCreator);

    void SetData(const UIStampEmotionItemData& newData);
    void SetSelected(bool selected); // shows the cell as pressed
    void Update() { _iconImage.Update(_uiResourceManager); }
    void PreDestroyCalledFromTableView() override { _iconImage.Clear(); }

    UIStampEmotionItemData data;

private:
    LegacyUIRawImage _baseImage;
    LegacyUILoadedImage _iconImage;
    UIResourceManager& _uiResourceManager;
};

} // namespace game
