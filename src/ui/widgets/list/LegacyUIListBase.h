#pragma once

#include "ui/widgets/list/LegacyUISimpleListBase.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

// A scrolling list of data rows, shown by a few reusable cells. Most menus are based on it.
//
//     _list.CreateScrollAreaObject(Direction::Vertical, 512, 72, 512, 504, *this, uiCreator);
//     _list.CreateMenuItems(9, [&] { return std::make_unique<Cell>(_list.GetContentRectTransform(), uiCreator); });
//     ...
//     _list.ClearData();
//     _list.AddData({"Potion", 12});
//     _list.InitList();
//
// The menu is the table's listener. It fills a cell when requested, and finds the tapped cell.
//
//     void UpdateItem(std::int32_t showIndex, std::int32_t allIndex) override {
//         _list.GetItem(showIndex).SetData(_list.GetData(allIndex));
//     }
//     void OnPointerUp(const engine::PointerEvent& event, std::int32_t) override {
//         if (const Cell* cell = _list.FindItem(event))
//             ...
//     }
template <class DATA, class ITEM, class FRAME = LegacyUISimpleListBase>
class LegacyUIListBase : public FRAME {
public:
    using FRAME::FRAME;

    void ClearData() { _dataList.clear(); }
    void SetData(std::vector<DATA> list) { _dataList = std::move(list); }
    void AddData(DATA row) { _dataList.push_back(std::move(row)); }
    void RemoveData(std::int32_t index) { _dataList.erase(_dataList.begin() + index); }
    template <class Less>
    void SortData(Less less) {
        std::sort(_dataList.begin(), _dataList.end(), less);
    }
    std::int32_t GetDataCount() const { return static_cast<std::int32_t>(_dataList.size()); }
    DATA& GetData(std::int32_t index) { return _dataList[static_cast<std::size_t>(index)]; }

    // Creates `num` cells. They must fill the view and an additional line.
    template <class Create>
    void CreateMenuItems(std::int32_t num, Create create) {
        ClearMenuItem();
        for (std::int32_t i = 0; i < num; ++i)
            AddScrollItem(create());
    }
    void AddScrollItem(std::unique_ptr<ITEM> item) {
        _itemList.push_back(item.get());
        FRAME::AddScrollItem(std::move(item));
    }
    void ClearMenuItem() {
        _itemList.clear();
        FRAME::ClearMenuItem();
    }
    std::int32_t GetItemCount() const { return static_cast<std::int32_t>(_itemList.size()); }
    ITEM& GetItem(std::int32_t index) const { return *_itemList[static_cast<std::size_t>(index)]; }
    ITEM* FindItem(const engine::PointerEvent& event) const { // returns the cell under the pointer, or null
        for (ITEM* item : _itemList)
            if (item->IsActive() && item->Contains(event))
                return item;
        return nullptr;
    }

    // Functions to call after the data has changed. Without arguments, InitList arranges the rows in a single line.
    using FRAME::InitList, FRAME::InitListSpecify;
    void InitList() { InitList(1, GetDataCount(), GetDataCount()); }
    void InitListHorizontal() { InitList(GetDataCount(), 1, GetDataCount()); }
    void InitListSpecify() { InitListSpecify(GetDataCount()); }
    void ShowEmptyText(std::string_view text, const LegacyUICreator& uiCreator) {
        FRAME::ShowEmptyText(GetDataCount(), text, uiCreator);
    }

private:
    std::vector<DATA> _dataList;
    std::vector<ITEM*> _itemList; // cells in order of creation; the table owns them
};

} // namespace game
