/*
 * Draws the objects of the selection list: a small cell with icon and quantity, and a larger panel
 * with name, quantity and explanation. Both take a HousingBlockItemData, read the icon's name from
 * its objData and load the icon through a UIResourceManager that belongs to the caller. SetData
 * fills in the content, while Update has to run every frame to keep the icon going. The selection
 * frame of a cell is separate from its data and is changed by SetSelected.
 */
#include "menus/housing/edit/LegacyUIHousingBlockListItem.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using BlockImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

// Used both for the label's layout and for fitting its text, so that the text is scaled to the
// area it really has.
constexpr engine::Vector2 blockExplanationSize{352, 66};

// The text is set first, because the scale is worked out from the label's current text. Long names
// and numbers are shrunk to the width instead of running over.
void SetBlockText(CustomText& label, const std::string& text) {
    label.SetText(text);
    CustomTextExtension::FitScaleByTextWidth(label);
}

// The layout is taken by value, and its color is overwritten whatever the caller put there.
engine::Ref<CustomText> PlaceBlockText(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       LabelLayout layout) {
    layout.color = UIPreset::GetNormalTextColor();
    return CustomTextExtension::Place(uiCreator.CreateText(), parent, layout);
}

} // namespace

// The cell scrolls inside the list, so its images and its text use the clip rect variants; the
// detail panel below stands outside the scroll area and uses the plain ones. `icons` converts to a
// plain reference, so its manager must outlive the cell.
LegacyUIHousingBlockListItem::LegacyUIHousingBlockListItem(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator,
                                                           const std::reference_wrapper<UIResourceManager>& icons,
                                                           const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _icons(icons),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = BlockImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, Height}},
                 uiCreator),
      _iconImage(*rectTransform, {.type = BlockImage::ClipRect, .size = {80, 80}}, uiCreator),
      _stackText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = RectTransformAnchor::Right | RectTransformAnchor::Bottom,
                                             .position = {-20, 20},
                                             .size = {66, 22},
                                             .pivot = {1, 0.5f},
                                             .alignment = TextAnchor::MiddleRight,
                                             .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK})) {
    _stackText->SetOutlineEnabled(true);
    _stackText->SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    SetSize(Width, Height);
}

// `block` and its objData must not be null, unlike in the detail panel, where a null block is a
// normal case.
void LegacyUIHousingBlockListItem::SetData(const HousingBlockItemData* block) {
    _iconImage.Show(block->objData->modelName, {}, _icons);
    SetBlockText(*_stackText,
                 TextUtil::Replace(_message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_ITEM_STACK),
                                   std::to_string(block->stack)));
}

void LegacyUIHousingBlockListItem::SetSelected(bool selected) {
    // The selected look lies directly to the right of the normal one in the texture, at 512 + 56 =
    // 568. Both parts have the same size, so the nine-patch borders fit either of them.
    _baseImage.SetUVPixel(selected ? 568 : 512, 88, 56, 56);
}

// The line image has borders at its left and right ends only: of its 24 pixels, the middle 8 are
// stretched, to 376 at the width of 392. The panel is anchored to the top, so its owner gives the
// position relative to the parent's upper edge.
LegacyUIHousingBlockDetail::LegacyUIHousingBlockDetail(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                       UIResourceManager& icons, const FieldMessageResource& message)
    : LegacyUIObjectBase(parent, "BlockDetail"),
      _icons(icons),
      _message(message),
      _baseImage(GetTransform(),
                 {.type = BlockImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {512, 136}},
                 uiCreator),
      _lineImage(GetTransform(),
                 {.type = BlockImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {48, 17},
                  .size = {392, 8}},
                 uiCreator),
      _iconImage(GetTransform(), {.position = {-198, 0}, .size = {80, 80}}, uiCreator),
      _itemName(PlaceBlockText(
          GetTransform(), uiCreator,
          {.position = {-146, 32}, .size = {264, 22}, .pivot = {0, 0.5f}, .alignment = TextAnchor::MiddleLeft})),
      _itemStack(PlaceBlockText(
          GetTransform(), uiCreator,
          {.position = {233, 31}, .size = {110, 22}, .pivot = {1, 0.5f}, .alignment = TextAnchor::MiddleRight})),
      _itemExplanation(PlaceBlockText(GetTransform(), uiCreator,
                                      {.position = {-146, 11},
                                       .size = blockExplanationSize,
                                       .pivot = {0, 1},
                                       .alignment = TextAnchor::UpperLeft})) {
    SetAnchor(RectTransformAnchor::Top);
    SetSize(512, 136);
}

// For null, the panel is hidden and the old texts and icon stay in place unseen until the next
// block replaces them. A block needs both its masterItemData, for the texts, and its objData, for
// the icon.
void LegacyUIHousingBlockDetail::SetData(const HousingBlockItemData* block) {
    SetActive(block != nullptr);
    if (!block)
        return;
    SetBlockText(*_itemName, block->masterItemData->name);
    SetBlockText(*_itemStack, TextUtil::Replace(
                                  _message.housingNpcuiMessage.GetMessage(HousingNpcuiMsgNo::HOUSING_ITEM_STACK_FORMAT),
                                  std::to_string(block->stack)));
    _itemExplanation->SetText(block->masterItemData->explanation);
    // The explanation can take several lines, so it is fitted to width and height, while name and
    // quantity are fitted to the width alone.
    CustomTextExtension::FitScaleByTextSize(*_itemExplanation, blockExplanationSize);
    _iconImage.Show(block->objData->modelName, {}, _icons);
}

} // namespace game
