#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class Message;
struct ZephLotteryParameter;

// A lottery ticket, with its number and purchase date.
class LegacyUILotteryShopTicketItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;

    // `message`: the lottery shop's messages.
    LegacyUILotteryShopTicketItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                  const Message& message);

    void SetData(const ZephLotteryParameter& ticket);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    const Message& _message;
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _nameText, _purchaseTimeText;
};

} // namespace game
