/*
 * Opens the status menu on a chosen page by touch, leaves it again, and reads the results from two
 * sides: the client's field context and the server's database file. The reading helpers go through
 * main->field, so a test has to be in the field before it calls them.
 */
#pragma once

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "menus/MenuFixture.h"

namespace game {

// Operates the status menu and its submenus by touch.
class GrowthMenuFixture : public MenuFixture {
protected:
    void OpenStatusMenu(const Label& page) {
        TapAt(44, 312);
        Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Await(StatusMenuMsgNo::PROFILE_MENU_TOTAL_POWER);
        Pass();
        Tap(page);
        Pass();
    }
    void Leave() { // closes all menus
        TapAt(88, 45);
        Wait([&] { return IsWalking(); });
        Pass();
    }
    const FieldContext& GetContext() const { return main->field->fieldContext; }
    std::int32_t Count(std::int32_t item) const {
        return GetContext().userData->inventory.bag.CheckExistCountByMstId(item);
    }
    // The lookup uses the player's own id first and then the number. A new store is opened for the
    // call, so nothing read earlier is reused.
    template <class Record>
    Record GetKept(server::Shelf<Record> shelf, std::int64_t number) { // the server's stored record
        return server::Store(services / "characters.db").Get(shelf, GetContext().saveData->GetPlayer().id, number);
    }
};

} // namespace game
