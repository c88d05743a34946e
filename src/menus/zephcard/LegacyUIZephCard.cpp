/*
 * Draws one card from layered images, a rarity mark and a status plate with an element icon and
 * four numbers. Setting a card starts loading its pictures and hides the whole card; Update has to
 * be called until they are ready, and then reveals it. From then on, the side shown follows the
 * hidden flag, which may be set at any time. Battle effects change the plate's own copy of the
 * status, from which the numbers are redrawn.
 */
#include "menus/zephcard/LegacyUIZephCard.h"

#include "data/rules/card/ZephCardBattleUtility.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "menus/zephcard/ZephCardResources.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

#include <utility>

namespace game {
namespace {

using CardAnchor = RectTransformAnchor;
using CardElement = ZephCardElementalType;

constexpr engine::Vector2 cardDigitSize{48, 64};
// Entry i places the number of the element whose enum value is i + 1, the same offset that
// ShowValue uses to index _values.
constexpr CardAnchor cardValuePlaces[] = {CardAnchor::Top, CardAnchor::Left, CardAnchor::Bottom, CardAnchor::Right};

LegacyUIRawImage CreateCardPart(engine::RectTransform& parent, engine::Vector2 size, const LegacyUICreator& uiCreator) {
    return {parent, {.size = size}, uiCreator};
}

} // namespace

// The images, the rarity mark and the status plate are all created under _rootObject, so it must
// be declared before them in the class: members are initialised in the order of their declaration.
// StartLoad comes last because it uses the rarity mark and the status.
LegacyUIZephCard::LegacyUIZephCard(ZephCardStatusData status, engine::RectTransform& parent,
                                   const LegacyUICreator& uiCreator, UIResourceManager& resourceManager,
                                   const ZephCardCommonUIResourceCache& commonResources)
    : _commonResources(commonResources),
      _resourceManager(resourceManager),
      _rootObject(parent, ""),
      _backImage(CreateImage(uiCreator)),
      _mainImage(CreateImage(uiCreator)),
      _frame(CreateImage(uiCreator)),
      _rarity(_rootObject.GetTransform(), uiCreator),
      _status(std::move(status), _rootObject.GetTransform(), uiCreator, commonResources) {
    _rootObject.SetAnchor(CardAnchor::Center);
    _rootObject.SetSize(Width, Height);
    _rarity.SetAwaken({});
    _rarity.SetAnchor(CardAnchor::Top | CardAnchor::Left);
    _rarity.SetPosition(20, -20);
    StartLoad();
}

LegacyUIRawImage LegacyUIZephCard::CreateImage(const LegacyUICreator& uiCreator) const {
    return CreateCardPart(_rootObject.GetTransform(), {Width, Height}, uiCreator);
}

// Setting the state to None makes later calls of Update return at once, and SetHide then only
// stores its flag.
void LegacyUIZephCard::Destroy() {
    for (LegacyUIRawImage* const image : {&_mainImage, &_frame}) // removing the textures releases their materials
        image->SetImageAndAlpha(nullptr, nullptr);
    _rootObject.Destroy();
    _state = State::None;
}

// Loading

void LegacyUIZephCard::StartLoad() {
    // Reads the status held by the plate, so a new status must be stored there before this call.
    _pictures = {GetStatus(), _resourceManager};
    _rarity.SetRareRank(GetStatus().rareRank);
    // Keeps the card invisible until LoadEnd, so that a reused card doesn't show the previous
    // picture with the new numbers.
    _rootObject.SetActive(false);
    _state = State::Loading;
}

// Does its work once per load: the state leaves Loading on the first call that finds the pictures
// ready, and later calls return early.
void LegacyUIZephCard::Update() {
    if (_state != State::Loading || !_pictures.IsReady())
        return;
    _state = State::Loaded;
    LoadEnd();
}

void LegacyUIZephCard::LoadEnd() {
    _rootObject.SetActive(true);
    _pictures.ShowPicture(_mainImage);
    _pictures.ShowFrame(_frame, _commonResources.GetZephCardFrameAlphaResource());
    _state = State::LoadedUpdate;
    // Applies a hidden flag that was set during loading, when SetHide only stored it. It also
    // switches the images and the plate to the matching side.
    ShowSide();
}

void LegacyUIZephCard::SetNewCardData(const ZephCardStatusData& status) {
    // The same card ID keeps the current status, including changes made by battle effects, even if
    // the other values passed in differ.
    if (status.cardId == GetStatus().cardId)
        return;
    _status.SetNewStatusData(status);
    StartLoad();
}

// Appearance

void LegacyUIZephCard::SetHide(bool hidden) {
    _isHide = hidden;
    if (_state == State::LoadedUpdate)
        ShowSide();
}

// The back image stays active on both sides and only changes its picture. The other parts are
// switched off when the card is hidden, and the rarity rank is set to 0 so that it doesn't reveal
// the card.
void LegacyUIZephCard::ShowSide() {
    _backImage.SetImage(_isHide ? _commonResources.GetZephCardBackImageResource()
                                : _commonResources.GetZephCardBackResource());
    ZephCardPictures::ShowWhole(_backImage);
    _mainImage.SetActive(!_isHide);
    _frame.SetActive(!_isHide);
    _rarity.SetRareRank(_isHide ? 0 : GetStatus().rareRank);
    _status.SetActive(!_isHide);
}

// The plate is a child of the card, so both scales multiply. The 72-pixel element icon is drawn at
// 72 * 1 * 0.5 = 36 in Detail, and at 72 * 0.7 * 1 = 50.4 otherwise, where it appears without the
// numbers.
void LegacyUIZephCard::SetShowMode(ShowMode mode) {
    const float scale = mode == ShowMode::Detail ? 1 : 0.7f;
    _status.SetShowMode(mode);
    SetScale(scale, scale);
}

void LegacyUIZephCard::SetGrayOut(bool gray) {
    const engine::Color color = gray ? UIGlobal::GRAYOUT_COLOR : UIGlobal::IMAGE_COLOR_WHITE;
    _backImage.SetColor(color);
    _mainImage.SetColor(color);
    _rarity.SetColor(color);
    _status.SetColor(color);
}

// Effects are applied in the given order, each to the status left by the one before.
void LegacyUIZephCard::ApplyStatus(std::span<const ZephCardBattleActionEffectParameter> effects) {
    for (const ZephCardBattleActionEffectParameter& effect : effects)
        _status.ApplyStatus(effect);
}

// Status plate

LegacyUIZephCard::LegacyUIZephCardStatus::LegacyUIZephCardStatus(ZephCardStatusData status,
                                                                 engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator,
                                                                 const ZephCardCommonUIResourceCache& commonResources)
    : _status(std::move(status)),
      _rootObject(parent, "Status"),
      _base(CreateCardPart(_rootObject.GetTransform(), {248, 244}, uiCreator)),
      _elementalImage(CreateCardPart(_rootObject.GetTransform(), {72, 72}, uiCreator)) {
    _rootObject.SetAnchor(CardAnchor::Bottom);
    _rootObject.SetSize(160, 160);
    _rootObject.SetPosition(0, 50);
    const auto sheet = commonResources.GetZephCardCommonResource();
    _base.SetImage(sheet);
    _base.SetUVPixel(0, 136, 248, 244);
    _elementalImage.SetImage(sheet);
    // Each number uses the same sheet as the plate and the icon, and is anchored to its own edge
    // of the plate.
    for (std::size_t i = 0; i < _values.size(); ++i) {
        NumberRawImage& number = uiCreator.CreateNumberClipRectRawImage();
        _values[i] = number;
        number.GetRectTransform().SetParent(&_rootObject.GetTransform(), false);
        RectTransformExtension::SetAnchor(number.GetRectTransform(), cardValuePlaces[i]);
        number.SetTexture(std::dynamic_pointer_cast<const engine::Texture>(sheet));
        UIResource::setGraphicAlphaSplitMaterial(sheet.get(), true, number);
        number.GetRectTransform().SetSizeDelta(cardDigitSize);
        number.SetBaseSize(cardDigitSize);
        number.SetAnchor(NumberRawImageAnchor::Center);
    }
    // Passes the plate's own status, so the copy changes nothing; the call is made to set up the
    // icon and the numbers.
    SetNewStatusData(_status);
}

void LegacyUIZephCard::LegacyUIZephCardStatus::SetShowMode(ShowMode mode) {
    const bool hasDetails = mode == ShowMode::Detail;
    const float scale = hasDetails ? 0.5f : 1;
    _rootObject.SetScale(scale, scale);
    _base.SetActive(hasDetails);
    for (const auto& value : _values)
        value->SetActive(hasDetails);
}

void LegacyUIZephCard::LegacyUIZephCardStatus::SetColor(engine::Color color) {
    _elementalImage.SetColor(color);
    for (const auto& value : _values)
        value->SetColor(color);
}

void LegacyUIZephCard::LegacyUIZephCardStatus::SetNewStatusData(const ZephCardStatusData& status) {
    _status = status;
    // The icon is never tinted on its own, so its colour is still the one last set for the whole
    // plate. A greyed card therefore stays grey.
    SetColor(_elementalImage.GetColor()); // resets the colour of a value that was halved
    // The icons lie side by side in the sheet, 72 pixels apart, in the order of the enum values
    // from 1. Value 3, for example, starts at x = (3 - 1) * 72 = 144.
    _elementalImage.SetUVPixel((static_cast<std::int32_t>(status.elementalType) - 1) * 72, 64, 72, 72);
    ShowAllValues();
}

void LegacyUIZephCard::LegacyUIZephCardStatus::ShowValue(CardElement type) {
    const std::int32_t* const value = ZephCardBattleUtility::FindValue(_status, type);
    // A type without a value of its own is ignored, which also keeps it from being used as an
    // index below.
    if (!value)
        return;
    NumberRawImage& number = *_values[static_cast<std::size_t>(type) - 1];
    // The digit count follows the value at each redraw: 9 takes one digit and is centred, 10 takes
    // two and is shifted.
    const bool isLong = *value >= 10;
    number.SetDigit(isLong ? 2 : 1);
    number.SetValue(*value);
    // Shifts a two-digit number to the left by half a digit.
    number.GetRectTransform().SetAnchoredPosition({isLong ? -12.f : 0, 0});
}

void LegacyUIZephCard::LegacyUIZephCardStatus::ShowAllValues() {
    for (const CardElement type : {CardElement::Fire, CardElement::Water, CardElement::Earth, CardElement::Wind})
        ShowValue(type);
}

void LegacyUIZephCard::LegacyUIZephCardStatus::ApplyStatus(const ZephCardBattleActionEffectParameter& effect) {
    ZephCardBattleUtility::ApplyStatus(_status, effect);
    // An effect on all elements may change every number; otherwise redrawing the one affected is
    // enough.
    if (effect.elementalType == CardElement::All)
        ShowAllValues();
    else
        ShowValue(effect.elementalType);
}

void LegacyUIZephCard::LegacyUIZephCardStatus::ApplyOpponentCardElementalType(CardElement type) {
    // False leaves the display untouched. Otherwise the number of the card's own element turns
    // blue and is redrawn, and it keeps that colour until SetColor is next called, for example by
    // SetGrayOut or a new status.
    if (!ZephCardBattleUtility::ApplyOpponentCardElementalType(_status, type))
        return;
    const CardElement own = _status.elementalType;
    _values[static_cast<std::size_t>(own) - 1]->SetColor(UIGlobal::IMAGE_COLOR_BLUE);
    ShowValue(own);
}

} // namespace game
