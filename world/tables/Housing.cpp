// Player housing: building pieces and furniture, room sizes and their costs, and three furnished rooms. The models are
// in world/things/Blocks.cpp.

#include "core/const/AnimationGroupConstant.h"
#include "core/const/ContentConstants.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomBlueprintData.h"
#include "data/master/housing/MasterHousingRoomData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/rules/housing/HousingUtility.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Items.h"
#include "world/tables/Music.h"
#include "world/tables/People.h"
#include "world/tables/Script.h"
#include "world/tools/Files.h"

namespace world {
namespace {

using namespace game;
using Utility = HousingUtility;

// Building pieces. The ID of a piece is the first ID of its style plus this value.
enum Home : std::int32_t {
    // The order of these values is used in three ways: as the offset of the item ID, as the index
    // into homePieces and the texts in AddPieces, and to tell blocks from furniture. A value
    // inserted in the middle changes the IDs of all later pieces, so rooms stored with the old IDs
    // would show other objects.
    HomeWall,
    HomeWindow,
    HomeStage,
    HomeSteps,
    HomePillar,
    HomeRailing,
    // The border between the two kinds: values below this one (0 to 5) are building blocks, the
    // rest are furniture. Category, rank and price depend on it.
    HomeDoor,
    HomeBed,
    HomeTable,
    HomeChair,
    HomeSofa,
    HomeBookcase,
    HomeDrawers,
    HomeRug,
    HomeFloorLamp,
    HomeWallLamp,
    HomePlant,
    HomeVase,
    HomeStove,
    HomePicture,
    HomeShelf,
    // Must stay last. It gives the arrays their size, and Furnisher::Put takes any number from
    // here on as a complete item ID.
    homeCount,
};
// With 21 pieces, oak covers 5101 to 5121 and lake 5131 to 5151. The ranges may not meet, so a
// style has room for 30 pieces.
constexpr std::int32_t oak = 5101, lake = 5131;
constexpr std::int32_t firstHomes = 1, studio = 2; // IDs of the building plans
// Both the articles in AddHomeShop and the housekeeper's script use this ID; it is what makes her
// open this shop.
constexpr std::int32_t homeShop = 30;

// The two seats have to stay at the end, because AddHousingObject recognizes a seat by `use >=
// SeatsOne`.
enum Use : std::int32_t { NoUse, Opens, Switches, SeatsOne, SeatsMore };
// These IDs connect furniture to the rows of AddRoomMap. The two trigger IDs also serve as IDs of
// the action events there, so they must differ from that of the partner's event, which is 1.
constexpr std::int32_t doorGimmick = 1, lampGimmick = 2, chairTrigger = 21, sofaTrigger = 22;

// What sets one kind of piece apart, whatever its style. The cells are width, height and depth
// before any turn. Unless told otherwise, a piece is a solid box without a use.
struct HomePiece {
    const char* model;
    HousingGridPosition cells;
    HousingBlockCollider collider = HousingBlockCollider::Box;
    Use use = NoUse;
};
// Seats are low, to keep the camera out of them while a player sits there.
const HomePiece homePieces[homeCount] = {{"wall", {2, 4, 1}},
                                         {"window", {2, 4, 1}},
                                         {"stage", {2, 1, 2}},
                                         {"steps", {2, 1, 2}, HousingBlockCollider::Slope},
                                         {"pillar", {1, 5, 1}},
                                         {"railing", {2, 2, 1}},
                                         {"door", {2, 4, 1}, HousingBlockCollider::None, Opens},
                                         {"bed", {2, 1, 4}},
                                         {"table", {2, 1, 2}},
                                         {"chair", {1, 1, 1}, HousingBlockCollider::Box, SeatsOne},
                                         {"sofa", {3, 1, 1}, HousingBlockCollider::Box, SeatsMore},
                                         {"bookcase", {2, 4, 1}},
                                         {"drawers", {2, 1, 1}},
                                         {"rug", {4, 1, 3}, HousingBlockCollider::None},
                                         {"floor_lamp", {1, 3, 1}, HousingBlockCollider::Box, Switches},
                                         {"wall_lamp", {1, 1, 1}, HousingBlockCollider::None},
                                         {"plant", {1, 3, 1}},
                                         {"vase", {1, 1, 1}},
                                         {"stove", {2, 3, 1}},
                                         {"picture", {2, 2, 1}, HousingBlockCollider::None},
                                         {"shelf", {2, 1, 1}, HousingBlockCollider::None}};

// Adds the object that stands in a room for an item; both have the same ID. `style` is put in
// front of the model's name and is empty for pieces that give their full name.
void AddHousingObject(Tables& tables, std::int32_t id, const HomePiece& piece, const std::string& style) {
    // The offset in the style decides: 5106, the oak railing, has offset 5 and is a block, while
    // 5107, the oak door, has 6 and is furniture. The test against `oak` comes first because a
    // lower ID would give a negative offset, which would pass as a block.
    const bool isBlock = id >= oak && (id < lake ? id - oak : id - lake) < HomeDoor;
    HousingObjectData row;
    row.itemMstId = id;
    row.category = isBlock ? HousingObjectCategory::Block : HousingObjectCategory::Furniture;
    row.modelName = style + piece.model;
    row.colliderType = piece.collider;
    // All objects can be adjusted. A wall gets nothing more; a chair also gets the flags for
    // falling and for its trigger, and a door those for falling and for its gimmick. Blocks go
    // without FallEnabled.
    row.flags = Flags(HousingObjectFlag::AdjustEnabled) | (isBlock ? 0 : Flags(HousingObjectFlag::FallEnabled)) |
                (piece.use == Opens || piece.use == Switches ? Flags(HousingObjectFlag::GimmickEnabled) : 0) |
                (piece.use >= SeatsOne ? Flags(HousingObjectFlag::TriggerEnabled) : 0);
    row.adjustLimitX = row.adjustLimitY = row.adjustLimitZ = 30;
    row.point = isBlock ? 1 : 5;
    // Doors and lamps need both the flag above and this ID, which must be one of the gimmicks that
    // AddRoomMap registers. The same goes for seats and their triggers in the next line. 0 stands
    // for none.
    row.gimmickId = piece.use == Opens ? doorGimmick : piece.use == Switches ? lampGimmick : 0;
    row.triggerId = piece.use == SeatsOne ? chairTrigger : piece.use == SeatsMore ? sofaTrigger : 0;
    row.shapeData = {piece.cells.X, piece.cells.Y, piece.cells.Z};
    Add(*tables.masterHousingObjectData, id, std::move(row));
}

// Each piece gets an item to own and an object to place. The item's effect carries the object's ID
// in value1, and that is the link between them.
void AddPieces(Tables& tables) {
    // In the order of Home, like homePieces. The array has a fixed size, so a forgotten entry at
    // the end would compile and leave null pointers.
    const struct {
        const char *japanese, *english, *explanation;
    } texts[homeCount] = {
        {"壁", "wall", Text("部屋の中に、もうひとつ部屋を。", "A room within the room.")},
        {"窓の壁", "window wall", Text("むこうの様子がちらりと見える。", "For a peek at the other side.")},
        {"床の台", "platform", Text("一段高いと、気分も高い。", "One step up, and so are your spirits.")},
        {"階段", "steps", Text("台への、いちばんの近道。", "The short way up a platform.")},
        {"柱", "pillar", Text("何もささえていなくても、頼もしい。", "Looks dependable, whatever it holds up.")},
        {"手すり", "railing", Text("よりかかっても、だいじょうぶ。", "Do lean on it.")},
        {"ドア", "door", Text("ノックをお忘れなく。", "Please knock first.")},
        {"ベッド", "bed", Text("あと五分だけ。", "Just five more minutes.")},
        {"テーブル", "table", Text("ひじをついても、しかられない。", "Elbows are welcome.")},
        {"椅子", "chair", Text("旅の足を休めよう。", "For feet that have walked far.")},
        {"ソファ", "sofa", Text("一度すわると、なかなか立てない。", "Easy to sit down on, hard to leave.")},
        {"本棚", "bookcase", Text("半分は、これから読む本。", "Half of it is still to be read.")},
        {"たんす", "chest of drawers", Text("くつしたは、いつも片方だけ。", "Keeps one sock of each pair.")},
        {"じゅうたん", "rug", Text("はだしで、どうぞ。", "Best enjoyed barefoot.")},
        {"ランプ", "floor lamp", Text("つけたり、消したり。", "On and off, as you please.")},
        {"壁の灯り", "wall lamp", Text("夜の廊下の、味方。", "A friend in dark corners.")},
        {"観葉植物", "house plant", Text("話しかけると、よく育つ。", "Grows when you talk to it.")},
        {"花びん", "vase", Text("きょうの花は、きょうの気分で。", "A new mood every morning.")},
        {"暖炉", "stove", Text("靴下はかわき、心はほぐれる。", "Dries socks, lifts spirits.")},
        {"絵", "picture", Text("少しだけ、かたむいている。", "Hangs almost straight.")},
        {"かざり棚", "shelf", Text("つぼの中身は、ないしょ。", "Nobody knows what is in the jars.")}};
    // Names are joined from a style and a kind, which is why the English prefixes end with a
    // space: "Oak " and "wall" give "Oak wall". The model's prefix works the same way: "oak_" and
    // "wall" give "oak_wall".
    for (const auto& [first, japanese, english, style] :
         {std::tuple{oak, "樫の", "Oak ", "oak_"}, std::tuple{lake, "湖の", "Lakeside ", "lake_"}})
        for (std::int32_t kind = 0; kind < homeCount; ++kind) {
            // For the oak chair, 5101 + 9 = 5110 is the key, the value of the effect and the ID of
            // the object added below. These three must stay equal.
            Add(*tables.masterItemData, first + kind,
                {.name = std::string(Text(japanese, english)) + Text(texts[kind].japanese, texts[kind].english),
                 .explanation = texts[kind].explanation,
                 .itemCategory = ItemCategory::Furniture,
                 .flags = inBags | Flags(ItemFlag::StackEnabled),
                 .rareRank = kind < HomeDoor ? 1 : 2,
                 .bagSlotConsumption = 0,
                 .itemEffects = {{{.type = CommandEffectType::HousingObject, .value1 = first + kind}}}});
            AddHousingObject(tables, first + kind, homePieces[kind], style);
        }
    // Furniture that players can also get outside the housing shop.
    AddHousingObject(tables, MilkingStool, {"milking_stool", {1, 1, 1}, HousingBlockCollider::Box, SeatsOne}, "");
    // The empty style means that the model's name is complete as it stands. Only objects are added
    // for this group, no items.
    AddHousingObject(tables, RoundTable, {"round_table", {2, 1, 2}}, "");
    AddHousingObject(tables, StormLantern, {"storm_lantern", {1, 1, 1}}, "");
    // The flower pot and the woven rug borrow models of the oak style, so their cells have to be
    // those of the oak vase and the oak rug.
    AddHousingObject(tables, FlowerPot, {"oak_vase", {1, 1, 1}}, "");
    AddHousingObject(tables, WovenRug, {"oak_rug", {4, 1, 3}, HousingBlockCollider::None}, "");
    // Warp points are deep enough to include players who stand at the wall.
    for (std::int32_t portal = Utility::WARP_POINT_EAST_OBJECT_ID; portal <= Utility::WARP_POINT_NORTH_OBJECT_ID;
         ++portal)
        Add(*tables.masterHousingObjectData, portal, {}).shapeData = {2, 1, 2};
}

// A plan lists a furnished room for each size it supports. The names are those under which
// AddFinishedRooms stores the rooms, so rename them in both places.
void AddPlans(Tables& tables) {
    Add(*tables.masterHousingRoomBlueprintData, firstHomes,
        {.elems = {{HousingRoomSizeFlag::S, "cottage"},
                   {HousingRoomSizeFlag::M, "tea_room"},
                   {HousingRoomSizeFlag::L, "hall"}}});
    // This plan has a layout for small rooms alone.
    Add(*tables.masterHousingRoomBlueprintData, studio, {.elems = {{HousingRoomSizeFlag::S, "studio"}}});
    // The item points to its plan through value1, as furniture items point to their objects.
    const auto addItem = [&](std::int32_t id, std::int32_t plan, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Furniture,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = 2,
             .bagSlotConsumption = 0,
             .itemEffects = {{{.type = CommandEffectType::HousingRoomBlueprint, .value1 = plan}}}});
    };
    addItem(CarpentersPlans, firstHomes, Text("大工さんの配置図", "Carpenters' plans"),
            Text("できたての部屋に戻したいときに。\nどの広さにも、一枚ずつ。",
                 "For a room as good as new.\nThere is one for each size."));
    addItem(StudioPlan, studio, Text("ひと間の配置図", "Studio plan"),
            Text("小さな部屋を、壁なしで広々と。\n家具は、最初の部屋のもので足りる。",
                 "A small room without inner walls.\nYour first home's furniture will do."));
}

// Adds the shop of the housekeeper Dilly, which sells the building pieces and furniture of both styles, floor plans,
// and a few housing coins a day.
void AddHomeShop(Tables& tables) {
    // Raised before each use, so the first article is 69501 and the 45th and last 69545. Articles
    // are numbered by the order of the calls below; a new one at the end leaves the others' IDs
    // alone.
    std::int32_t id = 69'500;
    // An article is a pair of rows with the same ID: the goods and their price, and the entry that
    // puts them into the shop.
    const auto sell = [&](std::int32_t item, std::int32_t gold, std::int32_t mostPerDay = 0) {
        QuestRewardData& article = Add(*tables.masterQuestRewardData, ++id, {});
        // These four lists belong together by index. Each has one entry, as an article is a single
        // item.
        article.rewardItemIds = {item};
        article.rewardItemLevels = {1};
        article.rewardItemLimitBreaks = {0};
        article.rewardItemNums = {1};
        article.costGold = gold;
        article.maxCharge = mostPerDay;
        // Without a daily limit, the charge type keeps its default and maxCharge stays 0.
        if (mostPerDay > 0)
            article.chargeType = QuestRewardChargeType::Daily;
        Add(*tables.masterNpcShopData, id, {.shopId = homeShop, .quest_reward = id});
    };
    sell(HousingCoin, 200, 3);
    sell(StudioPlan, 150);
    sell(CarpentersPlans, 300);
    // Blocks cost 15 and furniture 60, again divided at HomeDoor: an oak railing is 15, an oak
    // door 60. The loops add 2 times 21 articles to the three above.
    for (const std::int32_t first : {oak, lake})
        for (std::int32_t kind = 0; kind < homeCount; ++kind)
            sell(first + kind, kind < HomeDoor ? 15 : 60);
}

// The map shared by all rooms, with the triggers of furniture.
void AddRoomMap(Tables& tables) {
    constexpr std::int32_t map = MapConstant::MAP_HOUSING, doorName = 6451, lampName = 6452;
    constexpr std::int32_t sitDown = 10911, sit = 10912, standUp = 10913; // animations for chairs
    // The map's ID is also the key of its name, gimmicks, action events and triggers. The rows
    // added below must use it too, or the furniture in the rooms won't find them.
    Add(*tables.masterMapData, map,
        {.placeId = 1, // part of the village on the world map
         .nameId = map,
         .mapSettingData = {.filename = "housing",
                            .collisionMin = {-32, -10, -32},
                            .collisionMax = {32, 30, 32},
                            .dayNightCycleFlags = darkHours},
         .mapGimmickId = map,
         .mapActionEventId = map,
         .mapTriggerId = map,
         .fieldBGMId = VillageMusic,
         .battleBGMId = BattleMusic});
    // A lamp is handled like a door: being on or off is the same pair of states as open or closed.
    for (const auto& [id, name] : {std::pair{doorGimmick, doorName}, {lampGimmick, lampName}})
        Add(*tables.masterMapGimmickData, map,
            {.gimmickId = id, .nameId = name, .flags = Flags(MapGimmickFlag::OpenCloseGimmick)});
    // One action event for the partner, whichever seat the player takes.
    constexpr std::int32_t partner = 1;
    constexpr float seatHeight = 0.31f; // of all seats
    // The same number is the trigger's ID, the player's action and the key of the action event, so
    // a seat needs all of its rows under one ID.
    for (const std::int32_t id : {chairTrigger, sofaTrigger}) {
        Add(*tables.masterMapTriggerData, map,
            {.triggerId = id,
             .triggerType = MapTriggerType::CharacterActionEvent,
             .triggerStartType = MapTriggerStartType::Talk,
             .leaderActionId = id,
             .partnerActionId = partner});
        // Approach chairs from the side, as there may be a table in front.
        const engine::Vector3 way = id == chairTrigger ? engine::Vector3{0.6f, 0, 0.1f} : engine::Vector3{0, 0, 0.65f};
        // Start and end are the same spot, so players stand up where they sat down: 0.6 to the
        // side of a chair, or 0.65 in front of a sofa. The position in between refers to the hip,
        // which is why its height is that of the seat. Seats with another height would need their
        // own event.
        Add(*tables.masterMapActionEventData, map,
            {.actionEventId = id,
             .startPosition = way,
             .startMotionId = sitDown,
             .loopMotionId = sit,
             .endMotionId = standUp,
             .actionPosition = {0, seatHeight, 0.06f},
             .endPosition = way,
             .controlPoint = ActionEventControlPoint::Hip,
             .notifyOtherUser = true});
    }
    using Group = AnimationGroupConstant;
    // This event has no positions of its own. With actionHere, the partner sits down on the spot
    // and not on the seat.
    Add(*tables.masterMapActionEventData, map,
        {.actionEventId = partner,
         .startMotionId = Group::ANIM_COMMON_SIT_START,
         .loopMotionId = Group::ANIM_COMMON_SIT_LOOP,
         .endMotionId = Group::ANIM_COMMON_SIT_END,
         .actionGravityFlag = true,
         .notifyOtherUser = true,
         .actionHere = true});
}

// Walls, floors, ceilings and landscapes are tables of one type, so a single helper fills them
// all. Within a table, rows are numbered up from its default ID.
void AddShells(Tables& tables) {
    const auto add = [](MasterHousingRoomData& table, std::int32_t id, const char* name, const std::string& model) {
        HousingRoomData& row = Add(table, id);
        row.viewName = name;
        // A surface needs a model for each room size: "glass" becomes "glass_s", "glass_m" and
        // "glass_l".
        for (const auto& [size, ending] :
             {std::pair{HousingRoomSizeFlag::S, "_s"}, std::pair{HousingRoomSizeFlag::M, "_m"},
              std::pair{HousingRoomSizeFlag::L, "_l"}})
            row.modelDataList.push_back({static_cast<std::int32_t>(size), model + ending});
    };
    const char *const oakName = Text("樫づくり", "Oak"), *const lakeName = Text("湖の白", "Lakeside white");
    // Offset 0 is oak and offset 1 is lakeside in the tables of walls, floors and ceilings alike.
    // Furnisher::Finish relies on this, as it adds one number to all three default IDs.
    add(*tables.masterHousingWallData, Utility::DEFAULT_ROOM_EXTERIOR_WALL_ID, oakName, "oak");
    add(*tables.masterHousingWallData, Utility::DEFAULT_ROOM_EXTERIOR_WALL_ID + 1, lakeName, "lake");
    add(*tables.masterHousingFloorData, Utility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID, oakName, "oak");
    add(*tables.masterHousingFloorData, Utility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID + 1,
        Text("湖のタイル", "Lakeside tiles"), "lake");
    add(*tables.masterHousingCeilingData, Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID, oakName, "oak");
    add(*tables.masterHousingCeilingData, Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 1, lakeName, "lake");
    // Offset 2 exists for ceilings alone, so it can't be used as the shell of a furnished room.
    add(*tables.masterHousingCeilingData, Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 2,
        Text("ガラスの屋根", "Glass roof"), "glass");
    add(*tables.masterHousingLandscapeData, Utility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID,
        Text("庭と森", "Garden and wood"), "garden");
    add(*tables.masterHousingLandscapeData, Utility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID + 1,
        Text("湖のほとり", "By the lake"), "lake");
}

void AddPrices(Tables& tables) {
    using Category = HousingUnlockCategory;
    // Unlocks are numbered from 1 in the order of the calls. The rows for the housekeeper's menus
    // keep such numbers, so they take them from what `add` returns.
    std::int32_t id = 0;
    const auto add = [&](std::int32_t cost, Category category, std::initializer_list<std::int32_t> values) {
        HousingRoomUnlockData& row = Add(*tables.masterHousingRoomUnlockData, ++id, {});
        row.unlockCost = cost;
        for (const std::int32_t value : values)
            row.unlockElems.push_back({category, value});
        return id;
    };
    // One unlock can cover several values; here the first two rooms come free.
    add(0, Category::RoomOpen, {1, 2});
    // The price is raised before it is used: room 3 costs 10, room 4 15, room 5 20 and room 6 25.
    std::int32_t price = 5;
    for (const std::int32_t room : {3, 4, 5, 6})
        add(price += 5, Category::RoomOpen, {room});
    const std::int32_t free = add(0, Category::RoomExpand, {1});
    // Elements in braces are evaluated from left to right, so the three unlocks are sure to be
    // added in the order of their sizes.
    const std::int32_t grades[] = {add(0, Category::RoomGrade, {1}), add(10, Category::RoomGrade, {2}),
                                   add(20, Category::RoomGrade, {3})};
    // The plain shells and both landscapes are free. They include those that the finished rooms
    // use, so applying a plan needs no surface that has to be bought.
    add(0, Category::Wall, {Utility::DEFAULT_ROOM_EXTERIOR_WALL_ID, Utility::DEFAULT_ROOM_EXTERIOR_WALL_ID + 1});
    add(0, Category::Floor, {Utility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID, Utility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID + 1});
    add(0, Category::Ceiling,
        {Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID, Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 1});
    add(0, Category::Landscape,
        {Utility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID, Utility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID + 1});
    add(5, Category::Ceiling, {Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 2}); // glass is more expensive
    Add(*tables.masterHousingNpcuiExpandData, 1, {.retainNum = 6, .floorNum = 3, .roomNum = 4, .unlockId = free});
    auto& table = *tables.masterHousingNpcuiGradeData;
    // The three descriptions depict the cottage, the tea room and the hall as furnished below.
    // Whoever moves the stove or the stage out of a room has to change its text too.
    Add(table, 1,
        {.itemName = Text("小さな部屋", "Small"),
         .unlockId = grades[0],
         .description = Text("ベッドと暖炉、それに庭の見える窓。\nあなたと相棒にちょうどいい。",
                             "A bed, a stove, and windows onto the garden.\nJust right for you and your partner.")});
    Add(table, 2,
        {.itemName = Text("ふつうの部屋", "Medium"),
         .unlockId = grades[1],
         .description = Text("湖のほとりの、明るい喫茶室。\n友だちを呼ぶなら、ここ。",
                             "A bright tea room by the lake,\nfor when friends come by.")});
    Add(table, 3,
        {.itemName = Text("大きな部屋", "Large"),
         .unlockId = grades[2],
         .description = Text("長いテーブルと舞台のある広間。\n村じゅうがすわれる。",
                             "A hall with long tables and a stage.\nThe whole village finds a seat.")});
}

// Builds a furnished room. The position of an object is that of its cell with the lowest coordinates. After a quarter
// turn, its front faces east.
class Furnisher {
public:
    // The size is turned into the room's dimensions in cells, which the numbering of positions
    // depends on. The style is the first ID of its pieces.
    Furnisher(HousingRoomSizeFlag size, std::int32_t style) : _room(size), _style(style) {}

    // Writes one object. Small numbers are kinds in the room's style, so HomeVase in a lakeside
    // room gives 5131 + 17 = 5148; larger ones, such as StormLantern, are item IDs and are written
    // unchanged. Turns are 0 for north, 1 for east, 2 for south and 3 for west. Nothing is
    // checked: the caller keeps pieces inside the room and apart from each other.
    void Put(std::int32_t piece, std::int32_t x, std::int32_t z, std::uint8_t turn = 0, std::int32_t y = 0) {
        _out.WriteInt(piece < homeCount ? _style + piece : piece);
        // Cells are packed into one number with the help of the room's size, so the same cell has
        // different numbers in different rooms. Note that the height comes second here but last in
        // the parameters.
        _out.WriteInt(Utility::GridPositionToObjPosNumber({x, y, z}, _room));
        _out.WriteByte(turn);
        // One value for each axis. The base value leaves the object exactly on its cell.
        for (int i = 0; i < 3; ++i)
            _out.WriteByte(Utility::ADJUST_VALUE_BASE);
        _out.WriteBool(false);
        ++_count;
    }
    // Puts a table with a vase and chairs: on all sides, or only in the west and east.
    void PutTable(std::int32_t x, std::int32_t z, bool hasAllChairs = true) {
        // With its chairs, a table takes 4 by 4 cells, starting one cell west and south of the
        // given position: for (14, 3), these are 13 to 16 and 2 to 5.
        Put(HomeTable, x, z);
        // The table is one cell high, so height 1 is its top.
        Put(HomeVase, x + 1, z + 1, 0, 1);
        // Each chair faces the table, hence turn 1 in the west and 3 in the east. Opposite chairs
        // are shifted by one cell, which puts them at different halves of the table.
        Put(HomeChair, x - 1, z, 1);
        Put(HomeChair, x + 2, z + 1, 3);
        if (!hasAllChairs)
            return;
        Put(HomeChair, x + 1, z - 1, 0);
        Put(HomeChair, x, z + 2, 2);
    }
    void Repeat(std::int32_t piece, std::int32_t x, std::int32_t z, int count, std::int32_t step, std::uint8_t turn = 0,
                std::int32_t y = 0) { // places `count` pieces along x
        for (int i = 0; i < count; ++i)
            Put(piece, x + i * step, z, turn, y);
    }
    // Like Repeat, but along z. The step should be at least as long as the piece is in that
    // direction, or the pieces overlap; a quarter turn swaps width and depth.
    void RepeatNorth(std::int32_t piece, std::int32_t x, std::int32_t z, int count, std::int32_t step,
                     std::uint8_t turn = 0, std::int32_t y = 0) {
        for (int i = 0; i < count; ++i)
            Put(piece, x, z + i * step, turn, y);
    }

    // Puts the header in front of the objects collected so far. `shell` chooses walls, floor and
    // ceiling of one style, `landscape` the view; both count from the default IDs. Call it after
    // the last Put, as later objects wouldn't be in the result.
    std::vector<std::uint8_t> Finish(std::int32_t landscape, std::int32_t shell) const {
        ByteBuffer buffer;
        ByteArrayOutputStream out(buffer);
        out.WriteInt(0);
        out.WriteInt(1); // format version
        out.WriteInt(Utility::DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID + landscape);
        out.WriteInt(Utility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + shell);
        out.WriteInt(Utility::DEFAULT_ROOM_EXTERIOR_FLOOR_ID + shell);
        out.WriteInt(Utility::DEFAULT_ROOM_EXTERIOR_WALL_ID + shell);
        // The number of objects comes before the objects but is known only at the end. This is why
        // they are collected in a buffer of their own.
        out.WriteInt(_count);
        buffer.Write(_buffer.AsArraySegment());
        return buffer.ToArray();
    }

private:
    const HousingGridPosition _room;
    const std::int32_t _style;
    // Must be declared before the stream: members are initialized in this order, and the stream is
    // built on the buffer.
    ByteBuffer _buffer;
    ByteArrayOutputStream _out{_buffer};
    std::int32_t _count = 0;
};

// The initial home of new players: 20 by 20 cells. The bed is behind a door.
std::vector<std::uint8_t> FurnishCottage() {
    Furnisher room(HousingRoomSizeFlag::S, oak);
    // The south wall of the bedroom: wall, door and wall fill cells 0 to 5, and the pillar closes
    // the corner at 6.
    room.Put(HomeWall, 0, 12);
    room.Put(HomeDoor, 2, 12);
    room.Put(HomeWall, 4, 12);
    room.Put(HomePillar, 6, 12);
    // After a quarter turn, a wall is two cells long along z. Two walls and the window between
    // them cover 13 to 18, and the pillar fills the last cell, 19.
    room.Put(HomeWall, 6, 13, 1);
    room.Put(HomeWindow, 6, 15, 1);
    room.Put(HomeWall, 6, 17, 1);
    room.Put(HomePillar, 6, 19);
    room.Put(HomeBed, 0, 16, 2);
    // Height 3 hangs the picture above the bed, which is one cell high.
    room.Put(HomePicture, 0, 19, 2, 3);
    room.Put(HomeDrawers, 3, 19, 2);
    // On top of the drawers, which fill cells 3 and 4 at height 0.
    room.Put(HomeVase, 4, 19, 2, 1);
    room.Put(HomeRug, 2, 13);
    room.Put(HomeWallLamp, 5, 19, 2, 3);

    // The stove in the east wall faces west, and the sofa faces it from cell 14. The rug between
    // them is turned, so it is three cells wide and covers 15 to 17.
    room.Put(HomeStove, 19, 13, 3);
    room.Put(HomeSofa, 14, 12, 1);
    room.Put(HomeRug, 15, 12, 1);
    room.Put(HomeFloorLamp, 14, 16);
    room.Put(HomeBookcase, 12, 19, 2);
    room.Put(HomePlant, 19, 19);
    room.Put(HomePicture, 19, 6, 3, 3);

    room.PutTable(14, 3);
    room.Put(HomePlant, 19, 0);
    // Two chests side by side, each two cells long after the turn. The vase and the lantern stand
    // on them at height 1.
    room.Put(HomeDrawers, 0, 2, 1);
    room.Put(HomeDrawers, 0, 4, 1);
    room.Put(HomeVase, 0, 3, 1, 1);
    room.Put(StormLantern, 0, 5, 1, 1);
    room.Put(HomeShelf, 0, 6, 1, 3);
    room.Put(MilkingStool, 2, 5);
    room.Put(HomePlant, 0, 11);
    room.Put(HomeWallLamp, 7, 0, 0, 3);
    room.Put(HomeWallLamp, 12, 0, 0, 3);
    return room.Finish(0, 0);
}

// The furniture of the cottage in a single room.
std::vector<std::uint8_t> FurnishStudio() {
    // The studio plan promises that the first home's furniture is enough, so no piece may occur
    // more often here than in the cottage. Some are used up already: both have two rugs, three
    // plants and four chairs.
    Furnisher room(HousingRoomSizeFlag::S, oak);
    room.PutTable(4, 4);
    room.Put(HomeStove, 19, 5, 3);
    room.Put(HomeSofa, 14, 4, 1);
    room.Put(HomeRug, 15, 4, 1);
    room.Put(HomeWallLamp, 7, 0, 0, 3);
    room.Put(HomeWallLamp, 12, 0, 0, 3);
    room.Put(HomeBed, 13, 16, 2);
    room.Put(HomeDrawers, 11, 19, 2);
    room.Put(HomeVase, 11, 19, 2, 1);
    room.Put(HomeFloorLamp, 15, 19);
    room.Put(HomeBookcase, 2, 19, 2);
    room.Put(HomePicture, 5, 19, 2, 3);
    room.Put(HomeRug, 4, 13);
    room.Put(MilkingStool, 8, 14);
    // Three corners get a plant, as the cottage has no fourth.
    for (const auto& [x, z] : {std::pair{0, 0}, {19, 0}, {0, 19}})
        room.Put(HomePlant, x, z);
    return room.Finish(0, 0);
}

// A tea room by the lake: 40 by 30 cells.
std::vector<std::uint8_t> FurnishTeaRoom() {
    Furnisher room(HousingRoomSizeFlag::M, lake);
    // Eight tables, in two blocks of four. With their chairs they end at cell 13 in the west and
    // begin again at 25, which leaves an aisle in the middle.
    for (const std::int32_t x : {4, 11, 26, 33})
        for (const std::int32_t z : {4, 11})
            room.PutTable(x, z);
    // Five chests of two cells each form a counter from 4 to 13. The things on it are at height 1.
    room.Repeat(HomeDrawers, 4, 24, 5, 2); // the counter, and the shelves behind the counter
    room.Put(HomeVase, 5, 24, 0, 1);
    room.Put(StormLantern, 8, 24, 0, 1);
    room.Put(HomeVase, 12, 24, 0, 1);
    room.Put(HomeBookcase, 4, 29, 2);
    room.Put(HomeBookcase, 10, 29, 2);
    room.Put(HomeShelf, 12, 29, 2, 3);
    room.Put(HomeStove, 0, 23, 1);

    // 7 by 4 platforms of 2 by 2 cells fill the corner from 26 to 39 and from 22 to 29. Everything
    // that stands on them needs height 1.
    for (std::int32_t x = 26; x < 40; x += 2) // a reading corner, one step up
        room.RepeatNorth(HomeStage, x, 22, 4, 2);
    // The steps end at cell 21, right before the platforms, and occupy 30 and 31. The railings
    // below stop at 29 and go on at 32 to leave this gap open.
    room.Put(HomeSteps, 30, 20, 2);
    room.Repeat(HomeRailing, 26, 22, 2, 2, 0, 1);
    room.Repeat(HomeRailing, 32, 22, 4, 2, 0, 1);
    room.Put(HomeSofa, 27, 29, 2, 1);
    room.Put(HomeSofa, 32, 29, 2, 1);
    room.Put(HomeFloorLamp, 31, 29, 0, 1);
    room.Put(HomeRug, 29, 25, 0, 1);
    room.Put(HomeBookcase, 39, 23, 3, 1);
    room.Put(HomePlant, 26, 29, 0, 1);

    // Also at 19, in the middle of the side walls, since the north-east corner belongs to the
    // platforms.
    for (const std::int32_t x : {0, 39})
        for (const std::int32_t z : {0, 19})
            room.Put(HomePlant, x, z);
    for (const std::int32_t x : {5, 11, 17, 22, 28, 34})
        room.Put(HomeWallLamp, x, 0, 0, 3);
    // Lamps on the west wall face east and those on the east wall face west, into the room.
    for (const std::int32_t z : {6, 18}) {
        room.Put(HomeWallLamp, 0, z, 1, 3);
        room.Put(HomeWallLamp, 39, z, 3, 3);
    }
    room.Put(HomePicture, 0, 11, 1, 3);
    room.Put(HomePicture, 39, 11, 3, 3);
    // Lakeside shell with a view of the lake.
    return room.Finish(1, 1);
}

// A banquet hall: 60 by 40 cells, with a stage and the best seats in the north, and lounges in the corners.
std::vector<std::uint8_t> FurnishHall() {
    Furnisher room(HousingRoomSizeFlag::L, oak);
    // Eight tables in a row make one long table from 22 to 37. The chairs in the south stand at
    // even cells and those in the north at odd ones, 16 for each long table.
    for (const std::int32_t z : {9, 23}) // two long tables
        for (std::int32_t x = 22; x < 38; x += 2) {
            room.Put(HomeTable, x, z);
            room.Put(HomeChair, x, z - 1, 0);
            room.Put(HomeChair, x + 1, z + 2, 2);
            // Decorates every third table: x is 24, 30 and 36. Of these, 24 and 36 are divisible
            // by 12 and get a vase; 30 gets a lantern.
            if (x % 6 == 0)
                room.Put(x % 12 ? StormLantern : std::int32_t{HomeVase}, x, z + 1, 0, 1);
        }
    // The stage: 8 by 3 platforms, from 36 to 51 and up to the north wall. As in the tea room,
    // what stands on it has height 1.
    for (std::int32_t x = 36; x < 52; x += 2)
        room.RepeatNorth(HomeStage, x, 34, 3, 2);
    // The steps take cells 42 and 43. Three railings end at 41 and four begin at 44, so the way up
    // stays free.
    room.Put(HomeSteps, 42, 32, 2);
    room.Repeat(HomeRailing, 36, 34, 3, 2, 0, 1);
    room.Repeat(HomeRailing, 44, 34, 4, 2, 0, 1);
    room.Put(HomeSofa, 38, 39, 2, 1);
    room.Put(HomeSofa, 46, 39, 2, 1);
    room.Put(HomeFloorLamp, 43, 39, 0, 1);
    room.Put(HomePlant, 36, 39, 0, 1);
    room.Put(HomePlant, 51, 39, 0, 1);

    // Steps of 6 leave four cells between the bookcases, which are two cells wide.
    room.Repeat(HomeBookcase, 8, 39, 3, 6, 2); // the library
    room.RepeatNorth(HomeBookcase, 0, 33, 2, 2, 1);
    room.Put(HomeRug, 5, 33);
    room.Put(HomeSofa, 5, 36, 2);
    room.Put(HomeFloorLamp, 4, 36);
    // The east side mirrors the west: x becomes 59 - x, so the sofa at 7 is matched by one at 52.
    // The rug covers 3 to 5, which turns into 54 to 56, and its position is the lowest of these
    // cells.
    for (const std::int32_t z : {5, 28}) { // fireplaces
        room.Put(HomeStove, 0, z, 1);
        room.Put(HomeStove, 59, z, 3);
        room.Put(HomeRug, 3, z - 1, 1);
        room.Put(HomeRug, 54, z - 1, 1);
        room.Put(HomeSofa, 7, z, 3);
        room.Put(HomeSofa, 52, z, 1);
    }
    for (const std::int32_t x : {12, 46})
        for (const std::int32_t z : {8, 17, 26})
            room.Put(HomePillar, x, z);
    for (const std::int32_t x : {0, 59})
        for (const std::int32_t z : {0, 12})
            room.Put(HomePlant, x, z);
    for (const std::int32_t x : {9, 15, 21, 27, 32, 38, 44, 50})
        room.Put(HomeWallLamp, x, 0, 0, 3);
    // One cell higher than the lamps on the south wall.
    for (const std::int32_t x : {27, 32, 44})
        room.Put(HomeWallLamp, x, 39, 2, 4);
    for (const std::int32_t z : {10, 22}) {
        room.Put(HomePicture, 0, z, 1, 3);
        room.Put(HomePicture, 59, z, 3, 3);
    }
    return room.Finish(0, 0);
}

// Adds the housekeeper Dilly, who sells building pieces and furniture.
void AddHousekeeper(Tables& tables) {
    AddResident(tables, Dilly,
                {.position = {-17.4f, 0.02f, -2.2f},
                 .rotation = 80,
                 .look = {.hair = 4,
                          .top = 6,
                          .bottom = 1,
                          .hat = 3,
                          .age = 40,
                          .weight = 25,
                          .height = -30,
                          .hairColor = 0x9A8AA8,
                          .eyes = 0x5A7A4A,
                          .cloth = 0x6E9C58,
                          .sash = 0xFBF0DA,
                          .bottomCloth = 0x4E7044,
                          .hatCloth = 0xF2D06A},
                 .work = "clasp",
                 .icon = MiniMapIconType::Housing});
    Script script(tables, ScriptOf::Actor, Dilly, Text("ディリー", "Dilly"));
    // As with Bram, answers count from 1, and "Goodbye" needs no branch. The answer about the home
    // leads to two messages, one after the other.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("お帰り。暖炉は、もう入れておいたよ。", "Welcome home! I've already lit the stove."),
             {Text("家へ行く", "Visit houses"), Text("家具を見る", "See the furniture"), Text("家って？", "My home?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(ScriptEventExecuteType::Housing)
        .End()
        .If(IsAnswer(2))
        .Do(ScriptEventExecuteType::NpcShop, homeShop)
        .End()
        .If(IsAnswer(3))
        .Tell(Text("この村じゃ、旅の人にも、ひと部屋あげるのさ。\n帰る場所があると、遠くまで行けるからね。",
                   "In Brightmere, every traveller gets a room.\nYou go further when there's a place to come back to."))
        .Tell(Text("もっと部屋がほしくなったら、おうちコインをおくれ。\n大工は、わたしが呼んでくるよ。",
                   "If you'd like more of them, bring me housing coins.\nI'll fetch the carpenters."));
}

} // namespace

// The rows refer to each other by constant IDs: the shop's articles to the pieces and plans,
// Dilly's script to the shop. New players also get 30 housing coins.
void AddHousing(Tables& tables) {
    AddPieces(tables);
    AddRoomMap(tables);
    AddShells(tables);
    AddPrices(tables);
    AddHousekeeper(tables);
    AddPlans(tables);
    AddHomeShop(tables);
    GiveAtFirst(tables, {{HousingCoin, 30}});
}

// Separate from AddHousing, as its results are files and not rows. Each function builds its room
// with a Furnisher of its own, so the rooms share nothing. The cottage ends up in
// "system/housing/cottage.bin/room.bytes".
void AddFinishedRooms(Files& files) {
    // The type is spelled out so that four different functions fit into one list as plain function
    // pointers.
    for (const auto& [name, furnish] :
         {std::pair<const char*, std::vector<std::uint8_t> (*)()>{"cottage", FurnishCottage},
          {"studio", FurnishStudio},
          {"tea_room", FurnishTeaRoom},
          {"hall", FurnishHall}})
        files.Add(std::string("system/housing/") + name + ".bin/room.bytes", furnish());
}

} // namespace world
