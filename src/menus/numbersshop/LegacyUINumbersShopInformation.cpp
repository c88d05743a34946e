#include "menus/numbersshop/LegacyUINumbersShopInformation.h"

#include "core/const/msgno/CasinoMsgNo.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/numbersshop/NumbersUtil.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using NumbersInfoNo = CasinoMsgNo;
using InfoImage = LegacyUIRawImage::ImageType;

} // namespace

LegacyUINumbersShopInformation::LegacyUINumbersShopInformation(const FieldContext& context,
                                                               const CasinoNumbersShopData& shopData)
    : LegacyUIAnimationObjectNew(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                                 "ShopInfo"),
      _context(context),
      _message(context.messageResource->casinoMessage),
      _shopData(shopData),
      _windowCenterImage(CreateImage(InfoImage::Tile, {624, 152, 64, 64}, {}, {}, {512, 512})),
      _windowTopImage(CreateImage(InfoImage::Normal, {656, 592, 8, 48}, {}, {0, 232}, {512, 48})),
      _windowBottomImage(CreateImage(InfoImage::NinePatch, {656, 640, 8, 48}, {0, 40, 0, 0}, {0, -232}, {512, 48})),
      _windowImage(CreateImage(InfoImage::NinePatch, {512, 512, 88, 88}, {40, 40, 40, 40}, {}, {Width, Height})),
      _lineImage(CreateImage(InfoImage::NinePatch, {512, 496, 24, 8}, {8, 0, 8, 0}, {0, 210}, {448, 8})),
      _iconImage(GetTransform(), {.position = {0, 118}, .size = {512, 160}}, *context.uiCreator),
      _exchangeButton(*context.uiCreator) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetAnimationType(AnimationType::SlideInFromRight);
    SetSize(Width, Height);
    SetActive(false);
    _iconImage.Show(context.saveData->GetLanguagePath("016_bana_" + std::to_string(shopData.bannerId)), {},
                    _uiResourceManager);
    _exchangeButton.SetParent(GetTransform());
    _exchangeButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _exchangeButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _exchangeButton.SetSizeAndColliderSize(160, 80);
    _exchangeButton.SetPosition(140, -100);
    _exchangeButton.SetFontSize(28);
    _exchangeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    _exchangeButton.SetText(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON));
    _nameText = CreateText(0, 232, 480);
    _exchangePeriod = CreateText(0, 0, 480);
    _exchangeCostText = CreateText(140, -172, 230);
    SetHaveNumbersNum(0);
    LocateObjects();
}

LegacyUIRawImage LegacyUINumbersShopInformation::CreateImage(InfoImage type, std::array<std::int32_t, 4> part,
                                                             std::array<float, 4> border, engine::Vector2 position,
                                                             engine::Vector2 size) const {
    return {GetTransform(),
            {.type = type,
             .slot = UIPreset::GetCommonTexture(),
             .part = part,
             .border = border,
             .position = position,
             .size = size},
            *_context.uiCreator};
}

CustomText& LegacyUINumbersShopInformation::CreateText(float x, float y, float width) const {
    return CustomTextExtension::Place(
        _context.uiCreator->CreateText(), GetTransform(),
        {.position = {x, y}, .size = {width, 22}, .alignment = engine::TextAnchor::MiddleCenter});
}

std::string LegacyUINumbersShopInformation::WriteDate(const Message& casinoMessage, const DateTime& time) {
    return TextUtil::Replace(casinoMessage.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_DATE),
                             TextUtil::GetTimeStringYMD(time.GetYear(), time.GetMonth(), time.GetDay()),
                             TextUtil::GetTimeStringHM(time.GetHour(), time.GetMinute()));
}

void LegacyUINumbersShopInformation::SetHeldTime(std::int32_t heldTime) {
    _nameText->SetText(
        TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_HELD_TIME_NAME), std::to_string(heldTime)));
}

void LegacyUINumbersShopInformation::SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce) {
    _exchangePeriod->SetText(TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_PERIOD),
                                               WriteDate(_message, buyLimit), WriteDate(_message, winningAnnounce)));
}

void LegacyUINumbersShopInformation::SetHaveNumbersNum(std::int32_t count) {
    _cost = NumbersUtil::GetCost(_shopData, count);
    _exchangeCostText->SetText(
        _cost ? TextUtil::Replace(_message.GetMessage(NumbersInfoNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST),
                                  std::to_string(*_cost), std::to_string(_shopData.residualNumber - count))
              : _message.GetMessage(NumbersInfoNo::NUMBERS_ALERT_BUY_LIMIT_TITLE));
    SetEnableColorExchangeButton(_cost.has_value());
}

void LegacyUINumbersShopInformation::SetEnableColorExchangeButton(bool enabled) {
    _exchangeButton.SetBaseColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::GRAYOUT_COLOR);
}

void LegacyUINumbersShopInformation::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isUpright = coords.getHeight() > coords.getWidth();
    SetPosition(-coords.getRightX() - Width / 2,
                isUpright ? -coords.getTopY() - Height / 2 - 104
                          : Height / 2 - coords.getTopY() + 56 - static_cast<float>(coords.getHeight()));
}

} // namespace game
