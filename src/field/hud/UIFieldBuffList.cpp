/*
 * Flattens the player's buffs into one row per effect in _scrollArea and derives everything else
 * from these rows: the reward totals, the count and whether there is anything to show. The bar and
 * the detailed list share the same frame, title and button, which ShowSimple and ShowDetail
 * restyle. _state holds the current view and is None while the list is hidden; _prevState
 * remembers the view to return to. After a change of buffs, UpdateFieldBuffList rebuilds the rows,
 * and Update then only refreshes the times of the active cells.
 */
#include "field/hud/UIFieldBuffList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "field/hud/LegacyUIFieldBuff.h"
#include "field/hud/UIField.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using Anchor = RectTransformAnchor;

// Rows are 60 high, so at most 6 of them can be partly visible in a height of 278; 7 cells are
// enough for a list of any length.
constexpr std::int32_t kListWidth = 480, kListHeight = 278, kCellCount = 7;
constexpr float kAlpha = 0.75f;

LegacyUIRawImage CreateBuffListImage(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    image.SetParent(parent);
    image.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    return image;
}

} // namespace

// The order of the members matters: _animationObject is the parent of the others, and
// CreateSimpleItem attaches its icons to _baseImage, so both must be declared, and thus built,
// before the widgets that use them.
UIFieldBuffList::UIFieldBuffList(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                 const FieldMessageResource& messages, const MasterDatas& masterDatas)
    : _uiCanvas(canvas),
      _messages(messages),
      _masterDatas(masterDatas),
      _animationObject(canvas.getTransform(), "UiBuffList"),
      _baseImage(CreateBuffListImage(_animationObject.GetTransform(), uiCreator)),
      _titleBaseLeft(CreateBuffListImage(_animationObject.GetTransform(), uiCreator)),
      _titleBaseRight(CreateBuffListImage(_animationObject.GetTransform(), uiCreator)),
      _titleText(CustomTextExtension::Place(
          uiCreator.CreateText(), _animationObject.GetTransform(),
          {.anchor = Anchor::Top, .position = {0, -24}, .alignment = engine::TextAnchor::MiddleCenter})),
      _buttonImage(uiCreator),
      _simpleBuffItems{CreateSimpleItem(36, uiCreator), CreateSimpleItem(84, uiCreator),
                       CreateSimpleItem(132, uiCreator)},
      _scrollArea(_animationObject.GetTransform(), "ScrollArea") {
    _animationObject.SetAnchor(Anchor::Top | Anchor::Right);
    _animationObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::None);
    // The two title plates are 256 wide each and together span the 512 units of the detailed view.
    for (LegacyUIRawImage* plate : {&_titleBaseLeft, &_titleBaseRight}) {
        plate->SetUVPixel(374, 244, 23, 23);
        plate->SetNinePatchBorder(22, 22, 1, 1);
        plate->SetColor(UIGlobal::IMAGE_COLOR_BLACK_2);
        plate->SetAlphaColor(kAlpha);
        plate->SetSize(256, 48);
    }
    _titleBaseLeft.SetAnchor(Anchor::Top | Anchor::Left);
    _titleBaseLeft.SetPosition(128, -24);
    _titleBaseRight.SetAnchor(Anchor::Top | Anchor::Right);
    _titleBaseRight.SetPosition(-128, -24);
    // Turned around the vertical axis, the same image serves as the mirrored right half.
    _titleBaseRight.SetRotation(0, 180, 0);

    _buttonImage.SetParent(_animationObject.GetTransform());
    _buttonImage.SetAnchor(Anchor::Bottom | Anchor::Right);
    _buttonImage.baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    _buttonImage.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);

    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, UIFieldBuffListItem::Width,
                                       UIFieldBuffListItem::Height, kListWidth, kListHeight, *this, uiCreator);
    _scrollArea.CreateMenuItems(kCellCount, [&] {
        return std::make_unique<UIFieldBuffListItem>(_scrollArea.GetContentRectTransform(), messages, uiCreator);
    });
    _animationObject.SetLoopObject(&_scrollArea);
    // There are no rows yet, so this only gives the widgets a first layout. _state stays None, and
    // the first activation therefore chooses the bar.
    ShowSimple();
    _animationObject.SetActive(false);
}

// The text is a child of the icon, so the views only switch the icon on and off. The icon belongs
// to the frame and keeps its distance from the frame's upper left corner.
UIFieldBuffList::SimpleItem UIFieldBuffList::CreateSimpleItem(float x, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage icon(LegacyUIRawImage::ImageType::ClipRect, uiCreator);
    icon.SetParent(_baseImage.GetRectTransform());
    icon.SetAnchor(Anchor::Top | Anchor::Left);
    icon.SetPosition(x, -16);
    CustomText& text = CustomTextExtension::Place(
        uiCreator.CreateClipRectText(), icon.GetRectTransform(),
        {.position = {0, -16}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 16});
    return {icon, text};
}

// Buffs

bool UIFieldBuffList::NeedsRoom(const FieldContext& context) {
    // Tests for rows, not for visibility, so the space stays reserved while a list with buffs is
    // hidden. A field without its UI or without this list needs no room.
    return context.uiField && context.uiField->uiFieldBuffList && context.uiField->uiFieldBuffList->IsAnyBuff();
}

// The rows keep the addresses of the entries in userData. If entries are moved or removed, this
// must be called again before the next Update, which reads the remaining times through these
// pointers. Clearing comes first, as AddRows only appends.
void UIFieldBuffList::UpdateFieldBuffList(const UserData& userData) {
    _scrollArea.ClearData();
    for (const ActiveFieldBuffData& buff : userData.fieldBuff.buffList)
        AddRows(buff.fieldBuffId, buff);
    for (const ActiveBondBuffData& buff : userData.bondBuff.buffList)
        AddRows(buff.bondBuffId, buff);
    for (const ActiveBondSupportBuffList* list :
         {&userData.bondSupportBuff.groupSupportBuffList, &userData.bondSupportBuff.personalSupportBuffList})
        for (const ActiveBondSupportBuffInfo& buff : list->buffList)
            AddRows(buff.bondBuffId, buff);
    _scrollArea.InitList();
    _scrollArea.SetPrevScrollPosition();
    UpdateSimpleItems();
    // The bar shows totals and a count, so it must be redrawn; the detailed view has a fixed title
    // and needs no new layout. If the last buff ends in the detailed view, hiding stores that
    // view, and the next activation opens it again.
    if (!IsAnyBuff())
        SetActive(false);
    else if (_state == State::Simple)
        ShowSimple();
}

// A buff with two effects gives two rows with the same remaining time, and one without effects
// gives none. The number of rows is thus a number of effects, not of buffs.
void UIFieldBuffList::AddRows(std::int32_t buffId, const TimedBuff& buff) {
    for (const AbilityEffectData& effect : _masterDatas.masterAbilityEffectData->GetListById(buffId))
        _scrollArea.AddData({&buff, &effect});
}

// Adds up mul1 over all rows for each kind of reward and fills the items from the left without
// gaps. For example, experience buffs of 20 and 10, no money buff and an item buff of 5 give 30 in
// the first item and 5 in the second; the third stays unused. ShowSimple relies on this: if the
// first item is unused, all are.
void UIFieldBuffList::UpdateSimpleItems() {
    for (SimpleItem& item : _simpleBuffItems)
        item.isShown = false;
    // Three kinds of reward meet three items, so this can't pass the end before it is used. A new
    // kind needs another item in the array.
    auto free = _simpleBuffItems.begin();
    for (const AbilityEffectParameter parameter :
         {AbilityEffectParameter::BattleExp, AbilityEffectParameter::BattleMoney,
          AbilityEffectParameter::BattleRewardItem}) {
        std::int32_t sum = 0;
        for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
            if (const AbilityEffectData& effect = *_scrollArea.GetData(i).abilityEffect;
                effect.targetParam == parameter)
                sum += effect.mul1;
        if (sum == 0)
            continue;
        LegacyUIFieldBuff::SetIcon(free->icon, LegacyUIFieldBuff::GetIconType(parameter));
        free->text->SetText(TextUtil::Replace(
            _messages.statusMenuMessage.GetMessage(StatusMenuMsgNo::PASSIVE_MENU_TARGET_PARAM_UNIT_PERCENTAGE),
            std::to_string(sum)));
        free->isShown = true;
        ++free;
    }
}

// Called by the scroll area to fill one of its cells with a row. The cell also gets the index of
// the row, from which it takes its background colour.
void UIFieldBuffList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    _scrollArea.GetItem(viewIndex).SetData(_scrollArea.GetData(dataIndex), dataIndex);
}

void UIFieldBuffList::Update() {
    _scrollArea.Update();
    // Only active cells are updated: a cell that has never been given a row has a null buff
    // pointer, which UpdateBuffValue would dereference.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (UIFieldBuffListItem& item = _scrollArea.GetItem(i); item.IsActive())
            item.UpdateBuffValue();
}

// Visibility and layout

void UIFieldBuffList::SetActive(bool active) {
    // Hiding the list twice would otherwise overwrite _prevState with None, and the detailed view
    // would be forgotten.
    if (active == IsActive())
        return;
    if (active) {
        SetState(_prevState == State::None ? State::Simple : _prevState);
    } else {
        _prevState = std::exchange(_state, State::None);
        _animationObject.CloseImmediate();
    }
}

// Works only from the bar; while the list is hidden the state is None, so this can't open it by
// accident. Minimize is restricted in the same way.
void UIFieldBuffList::Maximize() {
    if (_state == State::Simple)
        SetState(State::Detail);
}
void UIFieldBuffList::Minimize() {
    if (_state == State::Detail)
        SetState(State::Simple);
}

void UIFieldBuffList::SetState(State state) {
    _state = state;
    _animationObject.OpenImmediate();
    if (state == State::Detail)
        ShowDetail();
    else
        ShowSimple();
    // The two views have different sizes and offsets, so each switch needs a new position.
    LocateObjects();
}

void UIFieldBuffList::SetFrame(float width, float height, float baseHeight) {
    _animationObject.SetSize(width, height);
    _baseImage.SetSize(width, baseHeight);
    // Aligns the background with the bottom of the frame. In the detailed view (332 - 380) / 2 =
    // -24 moves it down and leaves 48 units at the top for the title plates; in the bar both
    // heights are 44 and the offset is 0.
    _baseImage.SetPosition(0, (baseHeight - height) / 2);
}

// The widgets are shared with ShowDetail, so a property that one view changes must be set in the
// other as well, or it carries over after a switch.
void UIFieldBuffList::ShowSimple() {
    SetFrame(208, 44, 44);
    _baseImage.SetUVPixel(112, 0, 48, 48);
    _baseImage.SetNinePatchBorder(22, 0, 22, 0);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(kAlpha);
    _titleBaseLeft.SetActive(false);
    _titleBaseRight.SetActive(false);
    _buttonImage.baseImage.SetUVPixel(140, 282, 20, 20);
    _buttonImage.baseImage.SetNinePatchBorder(0, 0, 0, 0);
    _buttonImage.baseImage.SetColor(engine::Color::White());
    _buttonImage.SetText("");
    _buttonImage.SetSize(20, 20);
    // The icon is only 20 units wide, so the touch area is made three times as large. ShowDetail
    // has to undo the offset that goes with it.
    _buttonImage.SetColliderSize(60, 60);
    _buttonImage.SetColliderOffSet({0, -8});
    _buttonImage.SetPosition(-30, 24);
    _scrollArea.SetActive(false);
    for (SimpleItem& item : _simpleBuffItems)
        item.icon.SetActive(item.isShown);
    // The count of effects takes the place of the totals when no buff affects a reward.
    _titleText->SetActive(!_simpleBuffItems[0].isShown);
    // With the pivot at the left end, -82 is where the text starts: 22 units inside the left edge
    // of the frame, which is 208 wide.
    _titleText->GetRectTransform().SetPivot({0, 0.5f});
    _titleText->SetAlignment(engine::TextAnchor::MiddleLeft);
    _titleText->SetPosition(-82, -24);
    _titleText->SetText(TextUtil::Replace(_messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_BUFF_LIST_BUFF_COUNT),
                                          std::to_string(_scrollArea.GetDataCount())));
}

// Expects the rows to be in _scrollArea already; it only makes them visible and hides the totals,
// whose values are kept for the return to the bar.
void UIFieldBuffList::ShowDetail() {
    SetFrame(512, 380, 332);
    _baseImage.SetUVPixel(426, 290, 16, 10);
    _baseImage.SetNinePatchBorder(8, 0, 8, 8);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(kAlpha);
    _titleBaseLeft.SetActive(true);
    _titleBaseRight.SetActive(true);
    _buttonImage.baseImage.SetUVPixel(268, 250, 44, 44);
    _buttonImage.baseImage.SetNinePatchBorder(21, 21, 21, 21);
    _buttonImage.baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK_2);
    _buttonImage.baseImage.SetAlphaColor(kAlpha);
    _buttonImage.SetText(_messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_BUFF_LIST_CLOSE));
    _buttonImage.SetSizeAndColliderSize(130, 48);
    _buttonImage.SetColliderOffSet({0, 0});
    _buttonImage.SetPosition(-70, 30);
    _scrollArea.SetActive(true);
    for (SimpleItem& item : _simpleBuffItems)
        item.icon.SetActive(false);
    _titleText->SetActive(true);
    _titleText->GetRectTransform().SetPivot({0.5f, 0.5f});
    _titleText->SetAlignment(engine::TextAnchor::MiddleCenter);
    _titleText->SetPosition(0, -24);
    _titleText->SetText(_messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_BUFF_LIST_TITLE));
}

// Must also be called when the screen coordinates change. Measured from the centre of the frame,
// both offsets put its top edge at the same height: 88 - 44 / 2 and 256 - 380 / 2 are both 66. The
// bar therefore opens downwards without a jump.
void UIFieldBuffList::LocateObjects() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    if (_state == State::Detail)
        _animationObject.SetPosition(-coords.getRightX() - 274, -coords.getTopY() - 256);
    else
        _animationObject.SetPosition(-coords.getRightX() - 425, -coords.getTopY() - 88);
}

} // namespace game
