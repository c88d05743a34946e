/*
 * Shows a recipe as a list row with its product's name, explanation, rarity and icon, and swaps
 * the icon for a larger image when one has loaded. SetRecipeData copies the row, fills in texts
 * and icons and starts the load. Update then drives the task frame by frame until SetIconImage
 * places the image and drops the task. SetRecipeData leaves the colours alone, so SetColor must
 * follow it to match the new recipe's display type.
 */
#include "menus/synthesis/LegacyUIRecipeButton.h"

#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/icon/LegacyUIGeneralIconLoadTask.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using RecipeImage = LegacyUIRawImage::ImageType;
using RecipeDisplay = UIRecipeListData::DisplayType;

constexpr auto recipeCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
// Used both to place the explanation and to fit it, so the text is scaled for the box it really
// has.
constexpr engine::Vector2 recipeExplanationSize{352, 66};

// Types without a case of their own, Normal among them, get the standard button colour.
engine::Color GetBaseColor(RecipeDisplay type) {
    switch (type) {
        case RecipeDisplay::HaveAllMaterial:
            return engine::Color32{255, 180, 180, 255};
        case RecipeDisplay::HaveAllMaterialAndNotEnough:
            return engine::Color32{255, 180, 61, 255};
        case RecipeDisplay::OneMissing:
            return engine::Color32{255, 234, 117, 255};
        default:
            return UIPreset::GetButtonNormalColor();
    }
}

} // namespace

// The two product images get no texture here, because they depend on the recipe: SetRecipeData
// fills the small one and SetIconImage the large one. The resource manager is kept by reference
// for later loads and must outlive the row.
LegacyUIRecipeButton::LegacyUIRecipeButton(engine::RectTransform& parent, UIResourceManager& uiResourceManager,
                                           const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiResourceManager(uiResourceManager),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform,
                 {.type = RecipeImage::ClipRect, .anchor = recipeCorner, .position = {72, -27}, .size = {48, 48}},
                 uiCreator),
      _helpButton(*rectTransform,
                  {.type = RecipeImage::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {112, 304, 32, 32},
                   .anchor = recipeCorner,
                   .position = {24, -30},
                   .size = {32, 32}},
                  uiCreator),
      _finishedIconImage(
          *rectTransform,
          {.type = RecipeImage::ClipRect, .anchor = recipeCorner, .position = {60, -74}, .size = {80, 80}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = RecipeImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .anchor = recipeCorner,
                           .position = {90, -39},
                           .size = {24, 24}},
                          uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _itemName(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.anchor = recipeCorner, .position = {108, -36}, .size = {352, 22}, .pivot = {0, 0.5f}})),
      _itemExplanation(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.anchor = recipeCorner, .position = {107, -55}, .size = recipeExplanationSize, .pivot = {0, 1}})) {
    _rarity.SetAnchor(recipeCorner);
    _rarity.SetPosition(120, -16);
    SetSize(Width, Height);
}

// Defined here because the header merely forward-declares LegacyUIIconLoadTask, and the unique_ptr
// needs the complete type to delete it.
LegacyUIRecipeButton::~LegacyUIRecipeButton() = default;

void LegacyUIRecipeButton::SetRecipeData(const UIRecipeListData& row, const FieldMessageResource& message,
                                         const MasterDatas& masterDatas, const SaveData& saveData) {
    recipeData = row;
    // Both the product and masterData are dereferenced without a test, so a row must have them
    // set.
    const ItemData& item = *row.finishedItemData;
    _itemName->SetText(TextUtil::GetRecipeName(*row.masterData, &item, message));
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
    _itemExplanation->SetText(TextUtil::GetRecipeExplanation(*row.masterData, &item));
    // The name is a single line and is fitted by width, but the explanation has to fit in height
    // too.
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, recipeExplanationSize);
    _rarity.SetAwaken(item.awakenType);
    _rarity.SetRareRank(item.rareRank);
    LegacyUIUtil::ShowItemIcon(&item, row.itemIconType, _iconImage);
    _elementalIconImage.SetActive(LegacyUIUtil::SetElementalIcon(item.elementalType, _elementalIconImage));
    // Must come after the small icons are set. If the image is ready at once, LoadIcon hides them,
    // and setting them afterwards would bring the elemental icon back over it.
    LoadIcon(masterDatas, saveData);
}

// Loads the image of equipment or furniture, which is larger than the icon and replaces it.
void LegacyUIRecipeButton::LoadIcon(const MasterDatas& masterDatas, const SaveData& saveData) {
    const ItemData& item = *recipeData.finishedItemData;
    // Hides the previous recipe's image and drops its task, so that a load still under way can't
    // put the wrong product into this row.
    _finishedIconImage.SetActive(false);
    _loadingResource.reset();
    // Looks at the first effect alone to recognise furniture. If its record isn't found, no load
    // starts, even for equipment, and the small icon stays.
    if (const ItemEffectInfo& effect = item.itemEffects[0]; effect.type == CommandEffectType::HousingObject) {
        if (const HousingObjectData* const object = masterDatas.masterHousingObjectData->GetById(effect.value1)) {
            // Held by its concrete type until the load has been started, then stored through the
            // base class that Update and SetIconImage work with.
            auto task = std::make_unique<LegacyUIGeneralIconLoadTask>(_uiResourceManager);
            task->LoadHousingObjectIcon(*object);
            _loadingResource = std::move(task);
        }
    } else if (item.IsWeapon() || item.IsArmor()) {
        auto task = std::make_unique<LegacyUIEquipItemIconLoadTask>(_uiResourceManager);
        task->LoadEquipItemIcon(item, saveData);
        _loadingResource = std::move(task);
    }
    // Tries straight away, so an image that is already available appears without waiting for the
    // next Update.
    SetIconImage();
}

void LegacyUIRecipeButton::SetIconImage() {
    // An unfinished task is kept, and Update tries again in the next frame.
    if (!_loadingResource || !_loadingResource->IsReady())
        return;
    // A load can end without an image, and then the small icons remain visible.
    if (const auto image = _loadingResource->GetImage()) {
        _finishedIconImage.SetImageAndAlpha(image, _loadingResource->GetAlphaImage());
        _finishedIconImage.SetActive(true);
        _iconImage.SetActive(false);
        _elementalIconImage.SetActive(false);
    }
    // Dropped with or without an image, which ends the polling in Update. The images have been
    // handed over by this point.
    _loadingResource.reset();
}

void LegacyUIRecipeButton::Update() {
    if (!_loadingResource)
        return;
    _loadingResource->Update();
    SetIconImage();
}

void LegacyUIRecipeButton::SetColor(bool checkNum, bool showCursor) {
    const RecipeDisplay type = recipeData.displayType;
    // Dims the whole row when counts aren't shown and something is lacking. With OneMissing,
    // checkNum gives a full-strength yellow plate, while without it the plate is white times the
    // grey factor. A row with HaveAllMaterial isn't dimmed in either mode.
    const engine::Color factor =
        checkNum || type == RecipeDisplay::HaveAllMaterial ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    const engine::Color base = (checkNum ? GetBaseColor(type) : engine::Color::White()) * factor;
    // The cursor colour is multiplied in rather than put in place of the base, so a greyed row
    // still looks darker under the cursor.
    _baseImage.SetColor(showCursor ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
    // The selection frame is left out, so it keeps its full colour on a greyed row.
    for (LegacyUIRawImage* const image :
         {&_lineImage, &_iconImage, &_helpButton, &_finishedIconImage, &_elementalIconImage})
        image->SetColor(factor);
    _rarity.SetColor(factor);
    // The normal text colour goes with the standard button plate, which appears just for Normal
    // rows with checkNum. The tinted and white plates take black text.
    const engine::Color text =
        checkNum && type == RecipeDisplay::Normal ? UIPreset::GetNormalTextColor() : UIGlobal::NORMAL_TEXT_COLOR_BLACK;
    _itemName->SetColor(text * factor);
    _itemExplanation->SetColor(text * factor);
}

LegacyUIRecipeButton::PushedButtonType LegacyUIRecipeButton::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    // Tested before the row itself, because the help button lies on the row and a tap on it would
    // otherwise count as Base.
    if (RectTransformExtension::RectangleContainsScreenPoint(_helpButton.GetRectTransform(), event.position,
                                                             event.pressHit.camera.Get()))
        return PushedButtonType::Help;
    return Contains(event) ? PushedButtonType::Base : PushedButtonType::None;
}

} // namespace game
