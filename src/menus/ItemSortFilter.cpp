#include "menus/ItemSortFilter.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

ItemSortFilter::ItemSortFilter(const FieldContext& context, Entries entries, bool isTouch)
    : _context(context), _entries(std::move(entries)), _isTouch(isTouch) {}

ItemSortFilter::~ItemSortFilter() {
    for (const auto* popup : {&_filterPopup, &_sortPopup})
        if (*popup)
            (*popup)->Destroy();
    if (_subMenu)
        _subMenu->Destroy();
}

LegacyUISortFilterItem& ItemSortFilter::Open(std::unique_ptr<LegacyUISortFilterItem>& popup,
                                             SortFilterTypeCategory category) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!popup)
        popup = std::make_unique<LegacyUISortFilterItem>(category,
                                                         UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                         *_context.messageResource, *_context.uiCreator);
    (category == SortFilterTypeCategory::Filter ? _entries.filter : _entries.sort)(*popup);
    return *popup;
}

void ItemSortFilter::OpenFilter(const std::vector<SortFilterTypeData>& filter) {
    LegacyUISortFilterItem& popup = Open(_filterPopup, SortFilterTypeCategory::Filter);
    popup.SetFilterData(filter);
    popup.Open();
    popup.SetInputControlTarget(!_isTouch);
}

void ItemSortFilter::OpenSort(ItemSortType type) {
    LegacyUISortFilterItem& popup = Open(_sortPopup, SortFilterTypeCategory::Sort);
    popup.SetSelectedIndexByTag(static_cast<std::int32_t>(type));
    popup.Open();
    popup.SetInputControlTarget(!_isTouch);
}

bool ItemSortFilter::Update() {
    if (_subMenu)
        _subMenu->Update();
    return Update(_filterPopup.get(), [this] { onFilter(_filterPopup->GetFilterData()); }) ||
           Update(_sortPopup.get(), [this] { onSort(static_cast<ItemSortType>(_sortPopup->GetSelectedType())); });
}

bool ItemSortFilter::Update(LegacyUISortFilterItem* popup, const std::function<void()>& decide) {
    using Pushed = LegacyUISortFilterItem::PushedButtonType;
    if (!popup || !popup->IsOpen())
        return false;
    const Pushed pushed = popup->GetPushedButtonType();
    if (pushed == Pushed::Decision)
        decide();
    else if (pushed != Pushed::None)
        popup->RestoreSelectedIndex();
    if (pushed != Pushed::None) {
        popup->Close();
        onClosed();
    }
    popup->Update();
    return true;
}

bool ItemSortFilter::IsOpen() const {
    return (_filterPopup && _filterPopup->IsOpen()) || (_sortPopup && _sortPopup->IsOpen());
}

bool ItemSortFilter::Close() {
    for (const auto* popup : {&_filterPopup, &_sortPopup})
        if (*popup && (*popup)->IsOpen()) {
            (*popup)->RestoreSelectedIndex();
            (*popup)->Close();
            return true;
        }
    return false;
}

void ItemSortFilter::SetEnableControl(bool enabled) {
    for (const auto* popup : {&_filterPopup, &_sortPopup})
        if (*popup)
            (*popup)->SetEnableControl(enabled);
    if (_subMenu)
        _subMenu->SetEnableControl(enabled);
}

void ItemSortFilter::OpenSubMenu(std::function<void(SortFilterTypeCategory)> chosen) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_subMenu) {
        _subMenu = std::make_unique<UISimpleButtonListMenu>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), *_context.uiCreator);
        const Message& messages = _context.messageResource->fieldMessage;
        _subMenu->AddData(static_cast<std::int32_t>(SortFilterTypeCategory::Sort),
                          messages.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
        _subMenu->AddData(static_cast<std::int32_t>(SortFilterTypeCategory::Filter),
                          messages.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
        _subMenu->CreateList();
    }
    _subMenu->pointerUpCallBack = [chosen = std::move(chosen)](const UISystemMenuItemData& data) {
        chosen(static_cast<SortFilterTypeCategory>(data.itemType));
    };
    _subMenu->SetListViewDefaultSelectCursorAndScroll();
    _subMenu->SetListViewShowSelectCursor(true);
    _subMenu->StartOpenAnimation();
}

void ItemSortFilter::CloseSubMenu() { _subMenu->StartCloseAnimation(); }

} // namespace game
