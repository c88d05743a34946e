#include "menus/lotteryshop/LegacyUILotteryShopInformation.h"

#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using LotteryInfoNo = LotteryShopMenuMsgNo;

constexpr float lotteryButtonX = 140, lotteryButtonY = -100;

} // namespace

LegacyUILotteryShopInformation::LegacyUILotteryShopInformation(const FieldContext& fieldContext)
    : _context(fieldContext),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), "LotteryInfo", 48,
              *fieldContext.uiCreator),
      _iconImage(_window.GetTransform(), {.position = {0, 130}, .size = {512, 160}}, *fieldContext.uiCreator),
      _exchangeButton(*fieldContext.uiCreator) {
    _iconImage.SetActive(false);
    _exchangeButton.SetParent(_window.GetTransform());
    _exchangeButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _exchangeButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _exchangeButton.SetSizeAndColliderSize(160, 80);
    _exchangeButton.SetPosition(lotteryButtonX, lotteryButtonY);
    _exchangeButton.SetFontSize(28);
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size) -> CustomText& {
        return CustomTextExtension::Place(fieldContext.uiCreator->CreateText(), _window.GetTransform(),
                                          {.position = position,
                                           .size = size,
                                           .pivot = {0.5f, 1},
                                           .alignment = engine::TextAnchor::UpperCenter,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _exchangePeriod = createText({0, 35}, {460, 80});
    _exchangeCostText = createText({lotteryButtonX, lotteryButtonY - 54 + 11}, {200, 22});
    _exchangeCostText->SetOutlineEnabled(true);
    _exchangeCostText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
}

void LegacyUILotteryShopInformation::LocateObject() {
    _window.LocateObject();
    if (!Hardware::IsLandscape())
        return;
    const engine::Vector2 place = _window.GetTransform().GetAnchoredPosition();
    _window.SetPosition(place.x, place.y - 20); // below the player's money
}

void LegacyUILotteryShopInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUILotteryShopInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUILotteryShopInformation::SetLotteryShopData(const LotteryShopData& lottery) {
    const Message& texts = _context.messageResource->lotteryShopMenuMessage;
    _window.frame.SetName(lottery.name);
    _exchangePeriod->SetText(TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_PERIOD),
                                               lottery.endTimeIntervalString, lottery.resultAnnounceTimeString,
                                               std::to_string(lottery.residualNumber)));
    _exchangeButton.SetText(
        TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT), "1"));
    _exchangeCostText->SetText(
        lottery.costZell < 1
            ? ""
            : TextUtil::Replace(texts.GetMessage(LotteryInfoNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COST_ZELL),
                                TextUtil::GetNumberTextWithComma(lottery.costZell)));
    if (lottery.bannerId == 0)
        return _iconImage.Clear();
    _iconImage.Show(_context.saveData->GetLanguagePath("014_bana_" + std::to_string(lottery.bannerId)), "",
                    _uiResourceManager);
}

void LegacyUILotteryShopInformation::SetExchangeButtonEnabled(bool enabled) {
    const engine::Color shade = enabled ? engine::Color::White() : engine::Color(UIGlobal::DISABLED_COLOR);
    _exchangeButton.SetEnableControlReserve(enabled);
    _exchangeButton.SetEnableControlColor(enabled);
    _exchangeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK * shade);
    _exchangeCostText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * shade);
}

} // namespace game
