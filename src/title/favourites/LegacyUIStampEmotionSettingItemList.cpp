/*
 * Shows a scrollable grid whose cells are reused for different items as the list moves. The scroll
 * area calls UpdateItem to assign an item to a cell, which copies the data, stores the item's
 * index in the cell's tag and refreshes its marks. Icons are loaded from the cells' Update, so the
 * list must be updated every frame for them to appear. The frame, grey-out and cursor are derived
 * from the list's selected index, used ID and navigation state, and are reapplied to the visible
 * cells when these change.
 */
#include "title/favourites/LegacyUIStampEmotionSettingItemList.h"

#include "core/asset/IResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

using Cell = LegacyUIStampEmotionSettingItem;
using Image = LegacyUIRawImage::ImageType;

// Opacity of the base image of an empty slot without the cursor.
constexpr float emptyAlpha = 0.25f;

LegacyUIRawImage CreateCellImage(Image type, engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(type, uiCreator);
    image.SetParent(parent);
    return image;
}

} // namespace

// Members are initialized in the order of their declaration, so the images are attached to the
// cell with the base first and the selection frame last.
Cell::LegacyUIStampEmotionSettingItem(engine::RectTransform& parent, UIResourceManager& icons,
                                      const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(CreateCellImage(Image::NinePatchClipRect, *rectTransform, uiCreator)),
      _addIconImage(CreateCellImage(Image::ClipRect, *rectTransform, uiCreator)),
      _iconImage(CreateCellImage(Image::ClipRect, *rectTransform, uiCreator)),
      _selectedImage(CreateCellImage(Image::NinePatchClipRect, *rectTransform, uiCreator)),
      _uiResourceManager(icons) {
    SetSize(Width, Height);
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 424, 282, 20, 20);
    // Borders of 9 in a part of 20 leave a centre of 2 to stretch, so the corners keep their shape
    // at 113.
    _baseImage.SetNinePatchBorder(9, 9, 9, 9);
    _baseImage.SetSize(113, 113);
    _addIconImage.SetPart(UIResource::IMPROVE_COMMON, 446, 282, 20, 20);
    _iconImage.SetSize(108, 108);
    _selectedImage.SetPart(UIResource::IMPROVE_COMMON, 348, 244, 24, 24);
    _selectedImage.SetNinePatchBorder(11, 11, 11, 11);
    // Slightly larger than the base of 113, and as high as the cell.
    _selectedImage.SetSize(120, 120);
    _selectedImage.SetColor(UIGlobal::IMAGE_COLOR_ORANGE);
}

// The cell may have shown another item before, so its old icon is hidden first and any resource
// still pending for it is replaced. ID 0 shows the add icon and loads nothing.
void Cell::SetData(const UIStampEmotionSettingItemData& newData) {
    _data = newData;
    _iconImage.SetActive(false);
    _addIconImage.SetActive(_data.id == 0);
    _isLoading = _data.id != 0;
    _loadingResource = _isLoading ? _uiResourceManager.getResource(_data.filename) : nullptr;
    // An icon that is already loaded appears at once instead of waiting for the next Update.
    SetIconImage();
}

// Start loading here, so that icons that only scroll past aren't loaded.
void Cell::Update() {
    if (!_isLoading)
        return;
    // Null if SetData found no resource for the file; once loading has started, later frames only
    // poll it.
    if (!_loadingResource)
        _loadingResource = _uiResourceManager.startLoading(_data.filename);
    SetIconImage();
}

// Does nothing until the resource is ready, so it can be called repeatedly. If the file yields no
// image, the icon stays hidden and loading isn't retried.
void Cell::SetIconImage() {
    if (!_loadingResource || !_loadingResource->IsReady())
        return;
    _iconImage.SetImageAndAlpha(_loadingResource->GetResource(),
                                _loadingResource->GetResourceByName(_data.alphaImageName));
    _iconImage.SetActive(_loadingResource->GetResource() != nullptr);
    _loadingResource.reset();
    // Without this, Update would take the null pointer for a load that hasn't started, and request
    // the file again.
    _isLoading = false;
}

void Cell::SetColors(bool used, bool hasCursor) {
    const engine::Color color = used ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    for (LegacyUIRawImage* const image : {&_baseImage, &_addIconImage, &_iconImage})
        image->SetColor(color);
    // Multiplying keeps a greyed-out cell distinguishable under the cursor. The cursor's colour
    // takes precedence over the faint base of an empty slot.
    if (hasCursor)
        _baseImage.SetColor(UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE * color);
    else
        _baseImage.SetAlphaColor(_data.id == 0 ? emptyAlpha : 1);
}

// Cells refer to _uiResourceManager, which is declared before _scrollArea and so is destroyed
// after it. The list hands out its own address as listener and in a callback, so it must not move.
LegacyUIStampEmotionSettingItemList::LegacyUIStampEmotionSettingItemList(engine::RectTransform& parent, Layout layout,
                                                                         std::int32_t lines, std::int32_t cells,
                                                                         const LegacyUICreator& uiCreator)
    : _uiResourceManager(2 * cells), _scrollArea(parent, "ScrollArea"), _layout(layout), _lines(lines) {
    using Direction = LegacyUITableView::ScrollDirection;
    _scrollArea.CreateScrollAreaObject(layout == Layout::Rows ? Direction::Horizontal : Direction::Vertical,
                                       Cell::Width, Cell::Height, 500, 480, *this, uiCreator);
    _scrollArea.CreateMenuItems(cells, [&] {
        return std::make_unique<Cell>(_scrollArea.GetContentRectTransform(), _uiResourceManager, uiCreator);
    });
    _scrollArea.SetAnchor(RectTransformAnchor::Top);
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    _scrollAreaInputNavigation.SetListViewCount(layout == Layout::Rows ? 3 : 4);
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t) { ShowMarks(); };
}

void LegacyUIStampEmotionSettingItemList::UpdateItemList(std::vector<UIStampEmotionSettingItemData> items) {
    // Rounds up: 10 items in 4 lines give (10 + 3) / 4 = 3, and no items give 0. The count is
    // taken before the items are moved away. `_lines` must be positive.
    const auto count = static_cast<std::int32_t>(items.size()), others = (count + _lines - 1) / _lines;
    _scrollArea.SetData(std::move(items));
    // InitList takes the columns first, then the rows.
    if (_layout == Layout::Rows)
        _scrollArea.InitList(others, _lines, count);
    else
        _scrollArea.InitList(_lines, others, count);
}

void LegacyUIStampEmotionSettingItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    Cell& cell = _scrollArea.GetItem(viewIndex);
    // The last line may be incomplete: with 10 items in a 3 by 4 grid, the cells for indices 10
    // and 11 are hidden.
    cell.SetActive(dataIndex < _scrollArea.GetDataCount());
    if (!cell.IsActive())
        return;
    cell.tag = dataIndex;
    cell.SetData(_scrollArea.GetData(dataIndex));
    // Comes last, as the marks depend on both the tag and the new data.
    ShowMarks(cell);
}

// Empty slots also have ID 0, so without the first check they would all be greyed out when nothing
// is used. The index must be within the data.
bool LegacyUIStampEmotionSettingItemList::IsUsed(std::int32_t index) {
    return _usedId != 0 && _scrollArea.GetData(index).id == _usedId;
}

void LegacyUIStampEmotionSettingItemList::ShowMarks(Cell& cell) {
    cell.SetSelected(cell.tag == _selectedIndex);
    cell.SetColors(IsUsed(cell.tag), _scrollAreaInputNavigation.GetListViewShowSelectCursor() &&
                                         cell.tag == _scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

void LegacyUIStampEmotionSettingItemList::SetMarks(std::int32_t selectedIndex, std::int32_t usedId) {
    _selectedIndex = selectedIndex;
    _usedId = usedId;
    ShowMarks();
}

void LegacyUIStampEmotionSettingItemList::ShowMarks() {
    // Hidden cells keep the tag of an earlier item, and a tag may exceed the data after the list
    // has shrunk; both are skipped.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (Cell& cell = _scrollArea.GetItem(i); cell.IsActive() && cell.tag < _scrollArea.GetDataCount())
            ShowMarks(cell);
}

// Scrolling comes first, so that a cell it reassigns can start loading in the same frame. Hidden
// cells load nothing.
void LegacyUIStampEmotionSettingItemList::Update() {
    _scrollArea.Update();
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (Cell& cell = _scrollArea.GetItem(i); cell.IsActive())
            cell.Update();
}

// The cell is looked up from the event; a release outside the cells is ignored.
void LegacyUIStampEmotionSettingItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const Cell* const cell = _scrollArea.FindItem(event);
    if (!cell || !pointerUpCallBack)
        return;
    // If there is a cursor, it moves to the released cell before the callback runs, so the
    // callback sees it there.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(cell->tag);
    pointerUpCallBack(cell->tag);
}

// Cursor

void LegacyUIStampEmotionSettingItemList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    ShowMarks();
}

void LegacyUIStampEmotionSettingItemList::SetListViewSelectCursorAndScroll(std::int32_t index) {
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

// An empty list has no cell 0, so the index is -1.
void LegacyUIStampEmotionSettingItemList::SetListViewDefaultSelectCursorAndScroll() {
    SetListViewSelectCursorAndScroll(_scrollArea.GetDataCount() > 0 ? 0 : -1);
}

// The first match wins; ID 0 therefore finds the first empty slot.
void LegacyUIStampEmotionSettingItemList::SetListViewSelectCursorAndScrollById(std::int32_t id) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).id == id)
            return SetListViewSelectCursorAndScroll(i);
}

bool LegacyUIStampEmotionSettingItemList::IsListViewSelectCursorUsed() {
    // Checked first, because IsUsed reads the data at the cursor's index.
    return _scrollAreaInputNavigation.HasListViewSelectCursor() &&
           IsUsed(_scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

void LegacyUIStampEmotionSettingItemList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
}

// Reports the cursor's index through the same callback as a pointer release, so the owner handles
// both alike.
void LegacyUIStampEmotionSettingItemList::InputNavigationSubmit() const {
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        pointerUpCallBack(_scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

} // namespace game
