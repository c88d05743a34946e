#pragma once

#include "field/scriptchoices/LegacyUIScriptChoiceList.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

// A visited list of choices, and the state in which the player left it.
struct HistoryScriptChoicesMenuData {
    std::int32_t id = 0; // ID of the list of choices
    std::string title;
    std::int32_t tag = 0; // the selected choice, by its index among all rows of the list
    LegacyUIScriptChoiceList::PrevScrollData scroll{};
};

// The player's path through lists of choices. It outlives the menu, which can continue from there when it opens again.
class HistoryScriptChoicesMenuDataStack {
public:
    void Push(std::int32_t id, std::string title) { _datas.push_back({.id = id, .title = std::move(title)}); }
    void Pop() { _datas.pop_back(); }
    HistoryScriptChoicesMenuData& Peek() { return _datas.back(); } // the current list
    std::size_t GetStackIndex() const { return _datas.size(); }    // 1 for the first list

private:
    std::vector<HistoryScriptChoicesMenuData> _datas;
};

} // namespace game
