#pragma once

#include "ui/textinput/chat/UIChatContext.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <string>

namespace game {

// A stamp or an emotion, and its image.
struct UIStampEmotionItemData {
    ChangingChatStatus status{};
    std::int32_t id = 0;        // 0: an empty slot of the favourites
    std::string filename;       // empty: no favourite
    std::string alphaImageName; // in that file
};

// Shows a stamp or an emotion once its image is loaded.
class LegacyUIStampEmotionItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 94, Height = 94;

    LegacyUIStampEmotionItem(engine::RectTransform& parent, UIResourceManager& icons, const LegacyUICreator& uiCreator);

    void SetData(const UIStampEmotionItemData& newData);
    void SetSelected(bool selected); // looks pressed
    void Update() { _iconImage.Update(_uiResourceManager); }
    void PreDestroyCalledFromTableView() override { _iconImage.Clear(); }

    UIStampEmotionItemData data;

private:
    LegacyUIRawImage _baseImage;
    LegacyUILoadedImage _iconImage;
    UIResourceManager& _uiResourceManager;
};

} // namespace game
