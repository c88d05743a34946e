#include "menus/MenuButtonList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(const FieldContext& fieldContext,
                                                             const std::vector<SideMenuButtonData>& buttons,
                                                             std::function<void(std::int32_t tag)> choose) {
    auto list = std::make_unique<UISimpleButtonListMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), *fieldContext.uiCreator);
    list->pointerUpCallBack = [choose = std::move(choose)](const UISystemMenuItemData& data) { choose(data.itemType); };
    for (const SideMenuButtonData& button : buttons)
        list->AddData(button.tag, button.text);
    list->CreateList();
    list->SetListViewShowSelectCursor(true);
    return list;
}

std::unique_ptr<UISimpleButtonListMenu> CreateSortFilterButtonList(const FieldContext& fieldContext,
                                                                   std::function<void()> sort,
                                                                   std::function<void()> filter) {
    enum Tag : std::int32_t { Sort = 1, Filter = 2 };
    const Message& texts = fieldContext.messageResource->fieldMessage;
    return CreateMenuButtonList(
        fieldContext,
        {{.tag = Sort, .text = texts.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON)},
         {.tag = Filter, .text = texts.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON)}},
        [sort = std::move(sort), filter = std::move(filter)](std::int32_t tag) { (tag == Sort ? sort : filter)(); });
}

} // namespace game
