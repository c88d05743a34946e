/*
 * Builds the scrollable help page out of pooled widgets. A page starts with ClearPage, directly or
 * through BeginPage, and ends with EndPage. In between, each box is opened with BeginBox, filled
 * from top to bottom, and closed with an EndBox, which moves _pageHeight on for the next box.
 * AddHelp picks the method that turns a chunk of help data into such contents. Taps come back
 * through OnPointerUp, which finds the button that was hit and passes its item to
 * pointerUpCallBack.
 */
#include "menus/item/help/LegacyUIItemHelpItemList.h"

#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/ItemHelpDataList.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using Anchor = RectTransformAnchor;
using Type = ItemHelpChunkType;

constexpr Anchor upperLeft = Anchor::Top | Anchor::Left;
constexpr float scrollWidth = 500;
// Texts are inset by 8 on both sides of a box: 462 + 2 * 8 = 478. The border of 14 is the space
// above and below the contents.
constexpr float boxWidth = 478, textWidth = 462, border = 14, lineHeight = 22;
constexpr float titleHeight = 36; // height of the title above a box
constexpr float rowHeight = 40;   // height of a row with an item and its button

// The section titles, in page order.
constexpr std::pair<Type, std::int32_t> titles[] = {
    {Type::HarvestPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_HARVEST_TITLE},
    {Type::TreasurePlace, FieldMsgNo::ITEM_HELP_MENU_MSG_TREASURE_TITLE},
    {Type::FishingPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_FISHING_TITLE},
    {Type::MiningPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_MINING_TITLE},
    {Type::DropPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_DROP_TITLE},
    {Type::NpcShopPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_NPC_SHOP_TITLE},
    {Type::RideHarvestPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_RIDE_HARVEST_TITLE},
    {Type::TreasureHuntOwnPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_TREASURE_HUNT_OWN_TITLE},
    {Type::TreasureHuntOtherPlace, FieldMsgNo::ITEM_HELP_MENU_MSG_TREASURE_HUNT_OTHER_TITLE},
    {Type::HousingRoomBlueprintInfo, FieldMsgNo::ITEM_HELP_MENU_MSG_HOUSING_ROOM_BLUEPRINT_TITLE},
    {Type::AlchemyMethod, FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_METHOD_TITLE},
    {Type::AlchemyDestination, FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_DESTINATION_TITLE}};

// Accepts a single flag. A combination such as 1 | 2 = 3 gives 0, and AddBlueprints then leaves
// the blueprint out.
std::int32_t GetRoomGrade(std::int32_t roomSizeFlag) { // message ID of the grade; 0 for none
    switch (roomSizeFlag) {
        case 1:
            return HousingNpcuiMsgNo::SEL_ITEM_ROOM_GRADE_A;
        case 2:
            return HousingNpcuiMsgNo::SEL_ITEM_ROOM_GRADE_B;
        case 4:
            return HousingNpcuiMsgNo::SEL_ITEM_ROOM_GRADE_C;
        default:
            return 0;
    }
}

LegacyUIRawImage CreateFrame(engine::RectTransform& parent, LegacyUIRawImage::ImageType type, engine::Rect part,
                             float border, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(type, uiCreator);
    image.SetParent(parent);
    image.SetPart(UIResource::IMPROVE_COMMON, static_cast<std::int32_t>(part.x), static_cast<std::int32_t>(part.y),
                  static_cast<std::int32_t>(part.width), static_cast<std::int32_t>(part.height));
    image.SetNinePatchBorder(border, border, border, border);
    return image;
}

} // namespace

// The frames and the scroll area take the transform of _animObject as their parent while they are
// constructed. Members are initialized in the order of their declaration, so _animObject has to
// stay declared before them.
LegacyUIItemHelpItemList::LegacyUIItemHelpItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                                                   const LegacyUICreator& uiCreator)
    : _message(message),
      _uiCreator(uiCreator),
      _animObject(parent, "ItemHelp"),
      _baseImage(CreateFrame(_animObject.GetTransform(), LegacyUIRawImage::ImageType::NinePatch, {426, 284, 16, 16}, 8,
                             uiCreator)),
      _baseFrameImage(CreateFrame(_animObject.GetTransform(), LegacyUIRawImage::ImageType::NinePatch,
                                  {114, 196, 28, 28}, 13, uiCreator)),
      _closeButton(uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    _closeButton.SetBackKey(true);
    _animObject.SetAnchor(Anchor::Top | Anchor::Right);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _animObject.SetLoopObject(&_scrollArea);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);

    _closeButton.SetParent(_animObject.GetTransform());
    _closeButton.SetAnchor(Anchor::Bottom | Anchor::Right);
    _closeButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 268, 250, 44, 44);
    _closeButton.baseImage.SetNinePatchBorder(21, 21, 21, 21);
    _closeButton.SetSize(120, 50);
    _closeButton.SetColliderSize(120, 80);
    _closeButton.SetPosition(-465, 37);
    _closeButton.SetBaseColor(UIGlobal::IMAGE_COLOR_BLACK);
    _closeButton.SetText(message.fieldMessage.GetMessage(FieldMsgNo::ITEM_HELP_MENU_MSG_CLOSE));
    _closeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _closeButton.SetFontSize(16);

    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, 512, 52, scrollWidth, 512, *this,
                                       uiCreator);
    // The boxes are not rows of the table. UpdateItem is empty, so nothing would refill a recycled
    // row.
    _scrollArea.SetReuse(false);
    SetSize(Width, Height);
    _animObject.SetActive(false);
}

void LegacyUIItemHelpItemList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Window

void LegacyUIItemHelpItemList::SetSize(float width, float height) {
    constexpr float footer = 65;
    const float frameHeight = height - 80;
    _animObject.SetSize(width, height);
    _baseImage.SetSize(width, height);
    _baseFrameImage.SetSize(scrollWidth + 20, frameHeight);
    _baseFrameImage.SetPosition(0, footer / 2);
    _scrollArea.SetScrollAreaAndScrollbarSize(scrollWidth, frameHeight - 17);
    _scrollArea.SetPosition(0, footer / 2);
}

void LegacyUIItemHelpItemList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIItemHelpItemList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}
// Stores the list's own state, on after opening and off after closing. The owner's state isn't
// kept here and counts as enabled until the owner reports it again.
void LegacyUIItemHelpItemList::SetEnableControl(bool enabled) {
    _enableControl = enabled;
    TotalizedEnableStatedChanged(true);
}
void LegacyUIItemHelpItemList::TotalizedEnableStatedChanged(bool enabled) {
    _closeButton.SetEnableControl(enabled && _enableControl);
    _scrollArea.SetEnableControl(enabled && _enableControl);
}

bool LegacyUIItemHelpItemList::GetPushedFlagCloseButton() const {
    return !IsAnimation() && _closeButton.GetPushedFlag();
}

void LegacyUIItemHelpItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    // The page isn't made of table rows, so the hit is found by position. The loop stops at
    // activeCount because widgets after it are left over from a longer page and still hold their
    // old items.
    for (std::size_t i = 0; i < _helpButtons.activeCount; ++i)
        if (const HelpButton& button = _helpButtons.list[i]; RectTransformExtension::RectangleContainsScreenPoint(
                button.image.GetRectTransform(), event.position, event.pressHit.camera.Get())) {
            if (pointerUpCallBack)
                pointerUpCallBack(*button.item);
            // Leave at once: the callback may build a new page, which can grow the list and move
            // its elements, and button would then refer to freed memory. The item itself isn't
            // part of the list.
            return;
        }
}

// Building the page

void LegacyUIItemHelpItemList::UpdateItemList(const ItemData& item, const ItemHelpDataList& help,
                                              const MasterDatas& masterDatas) {
    // The description doesn't depend on help: without an entry for the item, the page ends after
    // it. A type without a chunk gets no box, not even a title.
    BeginPage(item.name, item.explanation, item.detailExplanation);
    if (const ItemHelpData* const data = help.GetById(item.id))
        for (const auto& [type, title] : titles)
            if (const ItemHelpChunk* const chunk = data->FindChunk(type)) {
                if (type != Type::HousingRoomBlueprintInfo) // AddHelp creates a box for each blueprint
                    BeginBox(_message.fieldMessage.GetMessage(title));
                AddHelp(*chunk, masterDatas);
            }
    EndPage();
}

void LegacyUIItemHelpItemList::UpdateItemListForSkill(const SkillData& skill) {
    BeginPage(skill.name, skill.explanation, skill.detailExplanation);
    EndPage();
}

void LegacyUIItemHelpItemList::UpdateItemListForRide(const RideCharacterData& ride, const MasterDatas& masterDatas) {
    const auto [name, explanation] = TextUtil::GetRideCharacterNameAndExplanation(ride, masterDatas);
    BeginPage(name, explanation, ride.detailExplanation);
    EndPage();
}

// No item description precedes the chapters, so this starts with ClearPage instead of BeginPage. A
// text with two line breaks counts as three lines.
void LegacyUIItemHelpItemList::ShowChapters(std::span<const Chapter> chapters) {
    ClearPage();
    for (const auto& [title, text] : chapters) {
        BeginBox(title);
        EndBox(text, 1.5f, static_cast<std::int32_t>(std::ranges::count(text, '\n')) + 1);
    }
    EndPage();
}

// Marks all pooled widgets as free but leaves them visible. The new page takes them over from the
// front, and EndPage hides the rest, so each page has to end with EndPage.
void LegacyUIItemHelpItemList::ClearPage() {
    _boxes.activeCount = _texts.activeCount = _helpButtons.activeCount = 0;
    _pageHeight = 0;
}

void LegacyUIItemHelpItemList::BeginPage(std::string_view name, std::string text, std::string_view detail) {
    ClearPage();
    if (!detail.empty())
        text.append("\n\n").append(detail);
    BeginBox(name);
    // Short descriptions still get the space of three lines: a single line is counted as 3, which
    // reserves at least 3 * 22 = 66 before scaling.
    EndBox(text, 1, std::max(static_cast<std::int32_t>(std::ranges::count(text, '\n')) + 1, 3));
}

void LegacyUIItemHelpItemList::EndPage() {
    // If the last page used nine boxes and this one uses four, boxes 4 to 8 are still visible and
    // are hidden here.
    for (std::size_t i = _boxes.activeCount; i < _boxes.list.size(); ++i)
        _boxes.list[i].baseImage.SetActive(false);
    for (std::size_t i = _texts.activeCount; i < _texts.list.size(); ++i)
        _texts.list[i]->SetActive(false);
    for (std::size_t i = _helpButtons.activeCount; i < _helpButtons.list.size(); ++i)
        _helpButtons.list[i].image.SetActive(false);
    _scrollArea.SetContentSize(scrollWidth, _pageHeight);
    _scrollArea.InitListSpecify(0);
}

// The treasure hunt types hold item IDs in spite of their names. A new type lands in AddPlaces by
// default, but also needs a line in titles for UpdateItemList to reach it.
void LegacyUIItemHelpItemList::AddHelp(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    switch (chunk.chunkType) {
        case Type::TreasureHuntOwnPlace:
        case Type::TreasureHuntOtherPlace:
            return AddItems(chunk, masterDatas);
        case Type::HousingRoomBlueprintInfo:
            return AddBlueprints(chunk, masterDatas);
        case Type::AlchemyMethod:
            return AddMethods(chunk, masterDatas);
        case Type::AlchemyDestination:
            return AddDestinations(chunk, masterDatas);
        default:
            return AddPlaces(chunk, masterDatas);
    }
}

// Lists the locations, each followed by the enemies or shops that offer the item there.
void LegacyUIItemHelpItemList::AddPlaces(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    const bool hasPeople = chunk.chunkType == Type::DropPlace || chunk.chunkType == Type::NpcShopPlace;
    const MapData* last = nullptr;
    std::string text;
    std::int32_t lines = 0;
    const auto addLine = [&](std::string_view line) { text.append(lines++ > 0 ? "\n" : "").append(line); };
    for (const auto& [mapId, who] : chunk.entries) {
        // The map's ID is in the low 16 bits, and the rest is cut off: 0x10005 gives map 5.
        const MapData* const map = masterDatas.masterMapData->GetById(mapId & 0xFFFF);
        if (!map)
            continue;
        // Successive entries with the same place name and floor share a heading: two enemies on
        // one floor give three lines. Only the previous map is compared, so a place that returns
        // later gets a second heading.
        if (!hasPeople || !last || map->nameId != last->nameId || map->floor != last->floor)
            addLine(TextUtil::GetPlaceName(*map, _message.placeNameMessage));
        last = map;
        // For drops, who is an enemy ID, and an unknown one adds no line. For shops, it is
        // directly the message number of the name.
        const EnemyData* const enemy =
            chunk.chunkType == Type::DropPlace ? masterDatas.masterEnemyData->GetById(who) : nullptr;
        if (enemy || chunk.chunkType == Type::NpcShopPlace)
            addLine("  " + _message.displayNameMessage.GetMessage(enemy ? enemy->nameId : who));
    }
    EndBox(text, 1.5f, lines);
}

void LegacyUIItemHelpItemList::AddItems(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    // height is both the offset of the next row and the total so far. Three items are placed at 0,
    // 40 and 80 and end in 120. An item that isn't found takes no space.
    float height = 0;
    for (const ItemHelpChunk::Entry& entry : chunk.entries)
        if (const ItemData* const item = masterDatas.masterItemData->GetById(entry.id)) {
            AddItemRow(item->name, *item, height);
            height += rowHeight;
        }
    EndBox(height);
}

void LegacyUIItemHelpItemList::AddBlueprints(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    for (const ItemHelpChunk::Blueprint& blueprint : chunk.blueprints) {
        const std::int32_t grade = GetRoomGrade(blueprint.roomSizeFlag);
        // Skip before BeginBox: a box that is begun has to be ended, and this one would have no
        // grade for its title.
        if (grade == 0)
            continue;
        BeginBox(TextUtil::Replace(
            _message.fieldMessage.GetMessage(FieldMsgNo::ITEM_HELP_MENU_MSG_HOUSING_ROOM_BLUEPRINT_TITLE),
            _message.housingNpcuiMessage.GetMessage(grade)));
        float height = 0;
        for (const auto& [itemId, count] : blueprint.objectItems)
            if (const ItemData* const item = masterDatas.masterItemData->GetById(itemId)) {
                AddItemRow(GetNameAndCount(*item, count), *item, height);
                height += rowHeight;
            }
        EndBox(height);
    }
}

void LegacyUIItemHelpItemList::AddMethods(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    float height = 0;
    for (const ItemHelpChunk::Entry& entry : chunk.entries) {
        const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(entry.id);
        if (!recipe)
            continue;
        // A recipe takes 22 for its name and 40 for each material, so with two materials the next
        // recipe starts 102 further down.
        AddLine(TextUtil::GetRecipeName(*recipe, masterDatas, _message), 0, height);
        height += lineHeight;
        for (std::size_t i = 0; i < std::min(recipe->materialItemIds.size(), recipe->materialItemNums.size()); ++i)
            if (const ItemData* const material = masterDatas.masterItemData->GetById(recipe->materialItemIds[i])) {
                AddItemRow(GetNameAndCount(*material, recipe->materialItemNums[i]), *material, height);
                height += rowHeight;
            }
    }
    EndBox(height);
}

void LegacyUIItemHelpItemList::AddDestinations(const ItemHelpChunk& chunk, const MasterDatas& masterDatas) {
    float height = 0;
    for (const ItemHelpChunk::Entry& entry : chunk.entries) {
        const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(entry.id);
        const ItemData* const product = recipe ? masterDatas.masterItemData->GetById(recipe->finishedItemId) : nullptr;
        if (!product)
            continue;
        AddItemRow(TextUtil::GetRecipeName(*recipe, product, _message), *product, height);
        height += rowHeight;
    }
    EndBox(height);
}

// Boxes on the page

void LegacyUIItemHelpItemList::BeginBox(std::string_view title) {
    // _box points into the pool's vector, which the next BeginBox may grow, moving the boxes. The
    // lambda runs only when the pool has no free box, so it sets what stays the same for all
    // pages.
    _box = &_boxes.GetObject([this] {
        Box box{CreateFrame(_scrollArea.GetContentRectTransform(), LegacyUIRawImage::ImageType::NinePatchClipRect,
                            {426, 284, 16, 16}, 8, _uiCreator),
                {}};
        box.baseImage.SetAnchor(upperLeft);
        box.baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK_2);
        box.baseImage.SetAlphaColor(0.5f);
        // The positive y puts the title above the box, in the space of titleHeight: 22 high and
        // centered at 25, it reaches from 14 to 36 above the edge.
        box.titleText = CustomTextExtension::Place(_uiCreator.CreateClipRectText(), box.baseImage.GetRectTransform(),
                                                   {.anchor = upperLeft,
                                                    .position = {220, 25},
                                                    .size = {440, 22},
                                                    .alignment = engine::TextAnchor::MiddleLeft,
                                                    .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
        return box;
    });
    _box->baseImage.SetActive(true);
    _box->titleText->SetText(title);
}

void LegacyUIItemHelpItemList::EndBox(float height) {
    constexpr float gap = 22;
    // A first box with contents of 66 is 94 high. Its top is at 36, its center at 36 + 47 = 83,
    // and _pageHeight becomes 130. The top of the next box is at 130 + 22 + 36 = 188.
    height += 2 * border;
    _pageHeight += (_pageHeight > 0 ? gap : 0) + titleHeight;
    _box->baseImage.SetSize(boxWidth, height);
    _box->baseImage.SetPosition(boxWidth / 2, -(_pageHeight + height / 2));
    _pageHeight += height;
}

CustomText& LegacyUIItemHelpItemList::AddText(std::string_view text, float lineSpacing) {
    CustomText& label = *_texts.GetObject([this] { return engine::Ref<CustomText>(_uiCreator.CreateClipRectText()); });
    CustomTextExtension::Place(
        label, _box->baseImage.GetRectTransform(),
        {.anchor = upperLeft, .alignment = engine::TextAnchor::MiddleLeft, .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    label.SetLineSpacing(lineSpacing);
    label.SetText(text);
    label.SetActive(true);
    return label;
}

void LegacyUIItemHelpItemList::EndBox(std::string_view text, float lineSpacing, std::int32_t lineCount) {
    CustomText& label = AddText(text, lineSpacing);
    const float lines = static_cast<float>(lineCount);
    // Three lines with a spacing of 1.5 need 0.5 * 2 * 22 + 3 * 22 = 88. The inner max keeps an
    // empty text with 0 lines from giving a negative height. If the label itself asks for more,
    // that wins.
    const float height = std::max((lineSpacing - 1) * std::max(lines - 1, 0.f) * lineHeight + lines * lineHeight,
                                  label.GetPreferredHeightForCustom());
    const float scale = LegacyUIUtil::GetMultiLineTextScale(text, textWidth);
    engine::RectTransform& rect = label.GetRectTransform();
    // With the pivot in the upper left corner, scaling leaves that corner at (8, -14), and the
    // text shrinks towards it.
    rect.SetPivot({0, 1});
    rect.SetSizeDelta({textWidth, height});
    rect.SetLocalScale({scale, scale, scale});
    label.SetPosition(8, -border);
    EndBox(scale * height);
}

// x and y give the upper left corner within the borders, while the label is placed by its center:
// (0, 0) becomes (8 + 176, -(14 + 11)) = (184, -25).
void LegacyUIItemHelpItemList::AddLine(std::string_view text, float x, float y) {
    constexpr float width = 352;
    CustomText& label = AddText(text, 1);
    engine::RectTransform& rect = label.GetRectTransform();
    rect.SetSizeDelta({width, lineHeight});
    // The label may have been scaled by EndBox on an earlier page.
    rect.SetLocalScale({1, 1, 1});
    label.SetPosition(x + 8 + width / 2, -(y + border + lineHeight / 2));
}

void LegacyUIItemHelpItemList::AddItemRow(std::string_view text, const ItemData& item, float y) {
    constexpr float size = 32;
    // rowHeight also serves as the indent: the text starts at 40 + 8 = 48, right of the button,
    // which reaches from 8 to 40.
    AddLine(text, rowHeight, y + 15);
    HelpButton& button = _helpButtons.GetObject([this] {
        LegacyUIRawImage image(LegacyUIRawImage::ImageType::ClipRect, _uiCreator);
        image.SetPart(UIPreset::GetLocalizeTexture(), 112, 304, 32, 32);
        return HelpButton{image};
    });
    // The pointer is kept for OnPointerUp, so the item has to live as long as the page shows it.
    // The callers pass items of the master data, not copies.
    button.item = &item;
    button.image.SetParent(_box->baseImage.GetRectTransform());
    button.image.SetAnchor(upperLeft);
    button.image.SetPosition(8 + size / 2, -(y + 4 + border + size / 2));
    button.image.SetActive(true);
}

std::string LegacyUIItemHelpItemList::GetNameAndCount(const ItemData& item, std::int32_t count) const {
    return TextUtil::Replace(
        _message.boxGachaMenuMessage.GetMessage(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_ITEM_NAME_AND_STACK),
        item.name, std::to_string(count));
}

} // namespace game
