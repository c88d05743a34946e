/*
 * Adapts the general filter popup to the choice of permitted visitors, and translates between its
 * list of chosen entries and a single bit mask. The constructor adds the entries, whose types are
 * the flag values themselves. SetLockFlag splits a mask into such entries, and GetCurrentEnterFlag
 * combines the chosen ones again.
 */
#include "menus/housing/LegacyUIRoomingLockMenu.h"

#include "core/const/HousingTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

constexpr SortFilterEntry visitorKinds[] = {
    {HousingEnterFlag::Friend, HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_FRIEND},
    {HousingEnterFlag::Bond, HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_BOND},
    {HousingEnterFlag::Random, HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_RANDOM}};
constexpr SortFilterEntry favoriteKind[] = {
    {HousingEnterFlag::Favorite, HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_FAVORITE}};

} // namespace

LegacyUIRoomingLockMenu::LegacyUIRoomingLockMenu(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                 const LegacyUICreator& uiCreator, const GameConfigData& gameConfigData)
    : LegacyUISortFilterPopup(SortFilterTypeCategory::Filter, uiCanvas, message, uiCreator) {
    const Message& texts = message.housingNpcuiMessage;
    InitSortFilter(texts.GetMessage(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_MENU_TITLE));
    AddAllSelectAndAllDeselect();
    AddEntries(visitorKinds, texts, 0, Line::New);
    // Favorites are offered only if the configured network version passes this check.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::HousingFavorites))
        AddEntries(favoriteKind, texts);
}

void LegacyUIRoomingLockMenu::SetLockFlag(std::int32_t enterFlag) {
    std::vector<SortFilterTypeData> chosen;
    // Bits other than these four are dropped, so a new flag has to be added here as well as to the
    // entry tables. A mask of 0 gives an empty selection.
    for (const HousingEnterFlag kind :
         {HousingEnterFlag::Random, HousingEnterFlag::Bond, HousingEnterFlag::Friend, HousingEnterFlag::Favorite})
        if (enterFlag & static_cast<std::int32_t>(kind))
            chosen.push_back({.type = static_cast<std::int32_t>(kind), .text = {}});
    SetFilterData(chosen);
}

// Reverses SetLockFlag: Friend and Bond, for example, are two entries whose types are joined into
// one mask. With no entry chosen the result is 0.
std::int32_t LegacyUIRoomingLockMenu::GetCurrentEnterFlag() const {
    std::int32_t enterFlag = 0;
    for (const SortFilterTypeData& kind : GetFilterData())
        enterFlag |= kind.type;
    return enterFlag;
}

} // namespace game
