// The cards of the card game: people, creatures and objects of this world.

#include "world/tables/ZephCards.h"

#include "data/master/card/MasterZephCardData.h"
#include "net/message/ConnectionMessages.h"
#include "world/tables/Tables.h"

#include <string_view>

namespace world {
namespace {

using namespace game;
using enum ZephCardElementalType;

// The sum of a card's values depends on its rarity: 14, 18, 22, 27 and 33.
constexpr Card cards[] = {
    // People
    {"ちいさなフィン", "Finn", 1, Wind, {3, 4, 1, 6}, Finn},
    {"パン屋のミナ", "Mina the baker", 1, Fire, {6, 2, 4, 2}, Mina},
    {"漁師トビン", "Tobin the fisher", 1, Water, {2, 6, 3, 3}, Tobin},
    {"仕立て屋リーゼ", "Lise the tailor", 1, Wind, {2, 3, 3, 6}, Lise},
    {"薬草師ヘイゼル", "Hazel's herbs", 1, Earth, {2, 4, 6, 2}, Hazel},
    {"髪結いポピー", "Poppy's scissors", 1, Fire, {6, 1, 2, 5}, Poppy},
    {"細工師ピム", "Pim the tinker", 1, Earth, {4, 1, 6, 3}, Pim},
    {"絵ふだのタンジー", "Tansy's doodles", 1, Wind, {4, 2, 2, 6}, Tansy},
    {"行商人キット", "Kit and his pack", 1, Earth, {3, 2, 6, 3}, Kit},
    {"宝くじ売りヴェラ", "Vera's lottery", 1, Water, {3, 6, 1, 4}, Vera},
    {"鍛冶屋ガリック", "Garrick the smith", 2, Fire, {8, 1, 7, 2}, Garrick},
    {"配達人レン", "Wren the courier", 2, Wind, {4, 3, 2, 9}, Wren},
    {"ローワンの果樹園", "Rowan's orchard", 2, Earth, {3, 5, 8, 2}, Rowan},
    {"釣り人スーラ", "Sula on the pier", 2, Water, {1, 9, 4, 4}, Sula},
    {"蔵番ティルダ", "Tilda's shelves", 2, Earth, {2, 4, 9, 3}, Tilda},
    {"あめ細工のマール", "Marl's candy", 2, Fire, {8, 2, 5, 3}, Marl},
    {"吟遊詩人ニルス", "Nils the bard", 3, Wind, {5, 5, 2, 10}, Nils},
    {"見張りのアルド", "Aldo on guard", 3, Earth, {6, 2, 10, 4}, Aldo},
    {"炉ばたのブラム", "Bram's hearth", 3, Fire, {10, 2, 7, 3}, Bram},
    {"コスモの数字帳", "Cosmo's notebook", 3, Wind, {3, 6, 3, 10}, Cosmo},
    {"あかり守りオルラ", "Orla of the lamp", 5, Fire, {13, 8, 5, 7}, Orla},
    // Creatures
    {"フワリン", "Puffling", 1, Wind, {1, 3, 4, 6}, {}, "actor/puffling"},
    {"ツユモチ", "Dewdrop", 1, Water, {1, 7, 3, 3}, {}, "actor/dewdrop"},
    {"カサネム", "Capnap", 1, Earth, {3, 3, 6, 2}, {}, "actor/capnap"},
    {"キノッコ", "Barkbit", 1, Earth, {1, 4, 7, 2}, {}, "actor/barkbit"},
    {"ひそひそメダカ", "Whispering minnow", 1, Water, {2, 6, 2, 4}, {}, "actor/fish_11210"},
    {"パンコイ", "Bread carp", 1, Water, {4, 6, 3, 1}, {}, "actor/fish_11211"},
    {"小石ハゼ", "Pebble goby", 1, Earth, {2, 5, 6, 1}, {}, "actor/fish_11212"},
    {"銀のウグイ", "Silver dace", 1, Wind, {1, 5, 2, 6}, {}, "actor/fish_11214"},
    {"キラコウモリ", "Glimmerbat", 2, Wind, {5, 2, 3, 8}, {}, "actor/glimmerbat"},
    {"くもひつじ", "Cloud sheep", 2, Wind, {2, 5, 3, 8}, {}, "actor/sheep"},
    {"韋駄天かたつむり", "Swift snail", 2, Earth, {3, 5, 8, 2}, {}, "actor/snail"},
    {"みずうみガチョウ", "Lake goose", 2, Water, {4, 8, 1, 5}, {}, "actor/goose"},
    {"ねぼけナマズ", "Sleepy catfish", 2, Water, {2, 8, 7, 1}, {}, "actor/fish_11215"},
    {"ともしびウオ", "Lantern fish", 2, Fire, {8, 6, 1, 3}, {}, "actor/fish_11218"},
    {"月うさぎ", "Moon hare", 3, Wind, {4, 6, 2, 10}, {}, "actor/hare"},
    {"こがねガチョウ", "Golden goose", 3, Fire, {10, 4, 1, 7}, {}, "actor/goose2"},
    {"チョコひつじ", "Cocoa sheep", 3, Earth, {4, 3, 10, 5}, {}, "actor/sheep2"},
    {"鈴なり金魚", "Bobbing goldfish", 3, Fire, {10, 7, 2, 3}, {}, "actor/fish_11226"},
    {"みなとかたつむり", "Harbour snail", 3, Water, {1, 10, 8, 3}, {}, "actor/snail2"},
    {"夜うさぎ", "Night hare", 4, Water, {3, 12, 3, 9}, {}, "actor/hare2"},
    {"雲の子クジラ", "Cloud whalelet", 4, Wind, {2, 9, 4, 12}, {}, "actor/fish_11232"},
    {"ロックじい", "Old Quartz", 4, Earth, {7, 5, 12, 3}, {}, "actor/old_quartz"},
    {"湖のぬし", "Keeper of the lake", 5, Water, {4, 14, 9, 6}, {}, "actor/fish_11233"},
    // Objects
    {"道しるべ", "Signpost", 1, Earth, {2, 2, 6, 4}, {}, "gimmick/sign_1"},
    {"ちいさな暖炉", "Little stove", 1, Fire, {7, 1, 4, 2}, {}, "housing/furniture/oak_stove"},
    {"嵐のランタン", "Storm lantern", 1, Fire, {6, 1, 2, 5}, {}, "housing/furniture/storm_lantern"},
    {"村の井戸", "Village well", 1, Water, {1, 7, 5, 1}, {}, "gimmick/well_1"},
    {"ねむれるベッド", "Sleepy bed", 1, Wind, {3, 3, 2, 6}, {}, "housing/furniture/lake_bed"},
    {"うわさの掲示板", "Board of rumours", 2, Wind, {5, 2, 3, 8}, {}, "gimmick/board_1"},
    {"木の宝箱", "Wooden chest", 2, Earth, {4, 3, 8, 3}, {}, "gimmick/treasure_1"},
    {"湖のペンダント", "Lake pendant", 2, Water, {2, 8, 3, 5}, {}, {}, LakePendant},
    {"ふるさとの石", "Home stone", 3, Earth, {3, 6, 10, 3}, {}, "gimmick/home_stone_1"},
    {"鉄の剣", "Iron sword", 3, Fire, {10, 1, 7, 4}, {}, {}, IronSword},
    {"小さな弓", "Short bow", 3, Wind, {7, 2, 3, 10}, {}, {}, ShortBow},
    {"かしの盾", "Oak shield", 3, Water, {3, 10, 7, 2}, {}, {}, OakShield},
    {"金の宝箱", "Golden chest", 4, Fire, {12, 3, 9, 3}, {}, "gimmick/treasure_3"},
    {"桟橋のあかり", "Lamp on the pier", 4, Fire, {12, 8, 2, 5}, {}, "gimmick/lamp_1"},
    {"水晶の杖", "Crystal rod", 4, Water, {8, 12, 4, 3}, {}, {}, CrystalRod},
    {"月鈴草", "Moonbell", 5, Wind, {6, 8, 6, 13}, {}, "gimmick/moonbell_1"},
};

// Field effects of a turn. A buff lists the cards that it strengthens, a debuff those that it weakens.
void AddFieldBuffs(Tables& tables) {
    // A row's position is its ID in both tables below, so a row added in the middle renumbers
    // those after it. Bonfire, {All, Fire, 2}, adds 2 to the fire value of all cards. Summer fair,
    // {Fire, All, 3}, adds 3 to the fire value of fire cards alone, as All then stands for the
    // card's own element.
    const struct {
        const char* name;
        // The element of the affected cards, and that of the value that changes. As `value`, All is the card's own
        // element.
        ZephCardElementalType cards, value;
        // Added to the value, so a negative number weakens. The sign also picks buff or debuff
        // below, where 0 would count as a debuff.
        std::int32_t change;
    } buffs[] = {
        {Text("かがり火", "Bonfire"), All, Fire, 2},        {Text("夕立", "Shower"), All, Water, 2},
        {Text("豊作", "Rich harvest"), All, Earth, 2},      {Text("追い風", "Tailwind"), All, Wind, 2},
        {Text("夏祭り", "Summer fair"), Fire, All, 3},      {Text("満ち潮", "High water"), Water, All, 3},
        {Text("春の土", "Spring soil"), Earth, All, 3},     {Text("高い空", "Open sky"), Wind, All, 3},
        {Text("しめった薪", "Damp wood"), All, Fire, -2},   {Text("日照り", "Drought"), All, Water, -2},
        {Text("ぬかるみ", "Muddy ground"), All, Earth, -2}, {Text("なぎ", "Dead calm"), All, Wind, -2},
        {Text("長雨", "Endless rain"), Fire, All, -3},      {Text("水もれ", "A leak"), Water, All, -3},
        {Text("もぐらの穴", "Mole holes"), Earth, All, -3}, {Text("くもの巣", "Cobwebs"), Wind, All, -3},
    };
    // The 16 rows get IDs 1 to 16: Bonfire is 1, Summer fair 5, Damp wood 9 and Cobwebs 16.
    for (std::int32_t id = 1; const auto& [name, cardsOf, value, change] : buffs) {
        // This half says which value changes and by how much. Losses use the same formula: Damp
        // wood is an Add of -2 to Fire.
        Add(*tables.masterZephCardAbilityEffectData, id,
            {.name = name,
             .targetElementalType = value,
             .formulaType = ZephCardAbilityEffectFormulaType::Add,
             .formulaValue = change});
        // The other half says which cards are affected, and finds its change through
        // zephCardAbilityId. That works because both rows get the same ID, so the counter may only
        // move on after the second. Cobwebs, with a change of -3, becomes a debuff for Wind cards
        // that points to effect 16.
        Add(*tables.masterZephCardFieldBuffData, id,
            {.elementalType = cardsOf,
             .zephCardAbilityId = id,
             .zephCardAbilityType = change > 0 ? ZephCardAbilityType::Buff : ZephCardAbilityType::Debuff});
        ++id;
    }
}

} // namespace

// The span points straight into the constant array, so it stays valid for the whole run. The card
// at index i has ID i + 1.
std::span<const Card> GetCards() { return cards; }

// Fills the card table from the list above, then adds the field effects. The tables must exist by
// then, as their pointers are dereferenced right away.
void AddZephCards(Tables& tables) {
    // Finn gets ID 1, Mina 2, and so on. A card inserted before others shifts their IDs, and with
    // them their images.
    for (std::int32_t id = 1; const Card& card : cards) {
        // Unpacked by position, so the order must match that of `values`. The iron sword's {10, 1,
        // 7, 4} is fire 10, water 1, earth 7 and wind 4.
        const auto& [fire, water, earth, wind] = card.values;
        // The race follows from what the card shows. A person makes it Human, and a model under
        // actor/ makes it Monster. The rest is Unknown: the signpost, whose model is under
        // gimmick/, and the iron sword, which has an item but no model. The test for a null model
        // must stay in front, as a string_view can't be made from a null pointer.
        Add(*tables.masterZephCardData, id,
            {.name = Text(card.japanese, card.english),
             .rarity = static_cast<RareClass>(card.rarity),
             .imageId = id,
             .race = card.person                                                        ? ZephCardRaceType::Human
                     : card.model && std::string_view(card.model).starts_with("actor/") ? ZephCardRaceType::Monster
                                                                                        : ZephCardRaceType::Unknown,
             .elementalType = card.element,
             .fire = fire,
             .water = water,
             .earth = earth,
             .wind = wind});
        ++id;
    }
    // These have their own tables and counter, so their IDs start at 1 again.
    AddFieldBuffs(tables);
}

} // namespace world
