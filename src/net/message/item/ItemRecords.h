#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

// The bone that a worn item is attached to.
enum class ItemCustomizeStandardPositionType {
    None = 0,
    Head = 1,
    Neck = 2,
    Spine1 = 3,
    LeftShoulder = 4,
    LeftArm = 5,
    LeftForeArm = 6,
    LeftHand = 7,
    LeftFingerBase = 8,
    LeftHandThumb1 = 9,
    LeftHandMiddle1 = 10,
    LeftWeapon = 11,
    RightShoulder = 12,
    RightArm = 13,
    RightForeArm = 14,
    RightHand = 15,
    RightFingerBase = 16,
    RightHandThumb1 = 17,
    RightHandMiddle1 = 18,
    RightWeapon = 19,
    Spine = 20,
    Hips = 21,
    LeftUpLeg = 22,
    LeftLeg = 23,
    LeftFoot = 24,
    LeftToeBase = 25,
    RightUpLeg = 26,
    RightLeg = 27,
    RightFoot = 28,
    RightToeBase = 29,
    Root = 30,
};

enum class InventoryFilterType {
    Currency = 1,
    Alchemy = 2,
    Weapon = 3,
    Protector = 4,
    Other = 5,
    Rarity = 6,
    Elemental = 7,
};

// Bits of the item filters. The meaning of each bit depends on the filter type.
struct InventoryFilterMask {
    enum CurrencyBits : std::uint16_t {
        Zell = 1,
        KariGold = 2,
        Gem = 4,
        CasinoMedal = 8,
    };
    enum AlchemyBits : std::uint16_t {
        AlchemyOther = 16,
        Alchemy = 32,
        AlchemyGem = 64,
        Stone = 128,
        Plant = 256,
        Wood = 512,
        Skin = 1024,
        Cloth = 2048,
        Fluid = 4096,
        Scale = 8192,
        Bone = 16384,
    };
    enum WeaponBits : std::uint16_t {
        Blade = 4,
        BareHands = 8,
        Bow = 16,
        Rod = 32,
        TwoHandSpear = 64,
        Spear = 128,
        TwoHandMallet = 256,
        Mallet = 512,
        TwoHandAxe = 1024,
        Axe = 2048,
        Dagger = 4096,
        TwoHandSword = 8192,
        Sword = 16384,
    };
    enum ProtectorBits : std::uint16_t {
        Accessory = 4,
        Shield = 8,
        HeadAccessory = 16,
        Hands = 32,
        Suits = 64,
        FullSet = 128,
        Set = 256,
        Body = 512,
        Helm = 1024,
        FullFace = 2048,
        HalfHelm = 4096,
        Bottom = 8192,
        Top = 16384,
    };
    enum OtherBits : std::uint16_t {
        RecycleItem = 32,
        RideItem = 64,
        RoomBlueprint = 128,
        EquipSlotExpandTool = 256,
        EquipSlotCore = 512,
        Furniture = 1024,
        BuildingMaterial = 2048,
        Other = 4096,
        Buildup = 8192,
        Consume = 16384,
    };
    enum RarityBits : std::uint16_t {
        Rarity1 = 1,
        Rarity2 = 2,
        Rarity3 = 4,
        Rarity4 = 8,
        Rarity5 = 16,
    };
    enum ElementalBits : std::uint16_t {
        FireElemental = 1,
        WaterElemental = 2,
        EarthElemental = 4,
        WindElemental = 8,
        NoneElemental = 16,
    };
    static constexpr std::uint16_t All = 32768; // selects all items, for every filter type
};

// The kind of amount in a TradeIntParameter.
enum class IntParamName {
    Invalid = 0,
    Gold = 1,
    KariGold = 2,
    Gem = 3,
    BazarQuota = 4,
    BagQuota = 5,
    ComposeQuota = 6,
    BondQuota = 7,
    Exp = 8,
    RecipeId = 9,
    SkillId = 10,
    LikePoint = 11,
    ItemStorage = 12,
    CasinoMedal = 13,
    TrophyId = 14,
    PaidPlatformPoint = 15,
    FreePlatformPoint = 16,
    BondHideoutPoint = 17,
    BondHideoutSoloPoint = 18,
};

enum class PartyRecruitListSortId {
    Update = 0,
    DescendEndTime = 1,
    AscendEndTime = 2,
};

// The kind of action that exchanges items, or changes the player's inventory.
enum class TradeType {
    None = 0,
    CharacterRide = 1,
    Treasurehunt = 2,
    GroupRouletteReward = 3,
    GiveBackCost = 4,
    ItemUse = 10,
    ItemPresent = 11,
    Harvest = 30,
    RideHarvest = 31,
    DropChest = 40,
    QuestReward = 50,
    GroupBattleReward = 51,
    Raid = 52,
    ComposeStart = 61,
    ComposeShortening = 63,
    ComposeExtendQuota = 64,
    ComposeGet = 69,
    SkillLevelUp = 70,
    Treasure = 80,
    ShopItemList = 85,
    ShopItemSell = 86,
    ShopItemBuy = 87,
    Buildup = 90,
    EquipAwaken = 91,
    Dealing = 100,
    Revive = 110,
    Storage = 120,
    Fishing = 130,
    Mining = 131,
    HousingUnlock = 140,
    OpenJewelAttachment = 150,
    RefiningJewel = 151,
    SurpriseItemPresent = 152,
    BoxGacha = 160,
    Dresser = 170,
    ZephLottery = 180,
    CasinoBlackjack = 190,
    CasinoRoulette = 191,
    ZephCardBattle = 192,
    CasinoNumbers = 193,
    CasinoSlot = 194,
    JobWeapon = 200,
    PanelMission = 205,
    Rune = 210,
    EquipRecycle = 211,
    TemporaryRewardBox = 212,
    BondHideout = 213,
    RecieveDelivery = 248,
    LimitBreak = 1001,
    Exhibit = 1002,
    TradeIn = 1003,
    Cancel = 1004,
    Collect = 1005,
    OutOfDate = 1006,
    Buy = 1007,
    Contribution = 1008,
    GachaTradeIn = 1009,
    FishingReward = 1010,
    MiningReward = 1011,
    ExtraDrop = 1012,
};

// A player's storage for items.
enum class InventoryType {
    Bag = 0,
    Storage = 1,
    Dresser = 2,
};

struct ItemCustomizeStandardPositionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    ItemCustomizeStandardPositionType Type{};
};

struct ItemCustomBase : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> SubColor; // dye colours, each as four bytes: red, green, blue, alpha
    Vector3Parameter Position;          // offset from the bone
    Vector3Parameter Rotation;          // rotation relative to the bone
    Vector3Parameter Scale;
    bool Mirror = false;
    // The bone that the item is attached to. Absent means None.
    std::optional<ItemCustomizeStandardPositionParameter> ItemCustomizeStandardPosition;
};

// A slot for jewels in an equipment item.
struct ItemSlotBase : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t JewelUID = 0; // unique ID of the jewel, or 0
    std::uint8_t SlotType = 0; // colour of the slot: Random 0, Red 1, Blue 2, Yellow 3, Green 4, White 5
    bool OpenFlg = false;
    // The kind of tool that opened the slot: Basic 1, Extension 2.
    std::optional<ByteParameter> SlotOpenType;
};

struct EquipRecycleAbilityParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t abilityId = 0;
};

// An item that the player owns.
struct ItemDataPacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0; // remains the same in the bag, warehouse and dresser
    std::int32_t itemId = 0;
    std::int32_t buildup = 0;                                   // build-up value (smithing level)
    std::int32_t itemStack = 0;                                 // quantity
    std::vector<float> accessoryValues;                         // unused by the client
    std::vector<ItemCustomBase> Custom;                         // dye colours and position when worn
    std::optional<std::vector<ItemSlotBase>> Slot;              // jewel slots
    std::optional<ByteParameter> MaxSlotNum;                    // number of jewel slots
    std::vector<EquipRecycleAbilityParameter> recycleAbilities; // abilities gained by equipment recycling
    std::int32_t Exp = 0;
    std::int32_t LimitBreak = 0;
    bool Locked = false; // whether the player has locked the item
    DateTimePacket obtainedTime;
    DateTimePacket usedTime;
};

struct ItemCustom : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ItemUniqueId = 0;
    ItemCustomBase BaseData;
};

// An item of the master data, with quantity and enhancement.
struct ItemEnhancedParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0;
    std::int32_t Stack = 0;
    std::int32_t BuildUp = 0;
    std::int32_t LimitBreak = 0;
};

struct ItemMstIdWithStackParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0;
    std::int32_t Stack = 0;
};

struct ItemUniqueIdWithStackParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ItemUniqueId = 0;
    std::int32_t Stack = 0; // quantity, which may be only a part of the item's stack
};

struct ItemUniqueIdWithPropertyParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class ItemProperty {
        Locked = 1,
    };

    std::int64_t ItemUniqueId = 0;
    std::uint8_t Property = 0; // 1 to lock the item, 0 to unlock it
};

struct InventoryFilterParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    InventoryFilterType filterType{};
    std::uint16_t filterValue = 0; // InventoryFilterMask bits of this filter type
};

struct ItemDividedTransParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class ItemDividedTransResult {
        End = 0,
        Next = 1,
    };

    InventoryType inventoryType{}; // the inventory that the items belong to
    // The items in this part of the inventory; absent in requests.
    std::optional<std::vector<ItemDataPacketParameter>> items;
    // Next means that more parts follow, and that the client has to send its request again to get the next one.
    ItemDividedTransResult result{};
};

struct TradeIntParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    IntParamName ParamName{};
    std::int32_t Value = 0;
};

// Items, money and other values that a player gains or loses.
struct TradePacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> itemDatas;
    std::int32_t gold = 0;
    std::int32_t kariGold = 0; // ether stones
    std::int32_t gem = 0;
    std::int32_t baseExp = 0;
    std::int32_t bazarQuota = 0;         // maximum number of market offers
    std::vector<std::int32_t> recipeIds; // recipes for synthesis
    std::vector<std::int32_t> skillIds;
    std::int32_t composeQuota = 0; // number of synthesis slots
    std::int32_t bagQuota = 0;     // capacity of the bag
    std::int32_t likePoint = 0;
    std::int32_t bondQuota = 0;        // number of guilds that the player can join
    std::int32_t itemStorageQuota = 0; // capacity of the warehouse
    std::int32_t casinoMedal = 0;
    std::vector<std::int32_t> TrophyId;
    std::vector<TradeIntParameter> IntDatas; // amounts for which this record has no member
};

// Gains and losses that the player has to confirm.
struct TradeDisplayPacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    TradePacketParameter ItemGet;
    TradePacketParameter ItemLose;
};

// Changes to the bag or warehouse.
struct InventoryDiffPacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    TradePacketParameter ItemGet;    // added items, and gained money, experience, recipes and titles
    TradePacketParameter ItemLose;   // removed items, by unique ID, and lost amounts
    TradePacketParameter ItemChange; // new data of existing items, by unique ID
};

// Changes to the bag or warehouse that only concern items.
struct InventoryDiffItemParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> InventoryGet;
    std::vector<ItemDataPacketParameter> InventoryLose;   // removed items, identified by unique ID
    std::vector<ItemDataPacketParameter> InventoryChange; // new data of existing items, identified by unique ID
};

// A character's parameters, without equipment bonuses and elements.
struct CharacterStatusBasePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t life = 0;
    std::int32_t power = 0;
    std::int32_t vitality = 0;
    std::int32_t magicPower = 0;
    std::int32_t magicVitality = 0;
};

// A skill that a character has learned.
struct HaveSkillPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t skillId = 0;
    std::int32_t skillLevel = 0;
};

struct GetPartyRecruitParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t StartIndex = 0; // index of the first entry on the requested page
    std::int32_t EndIndex = 0;   // index of the last entry on the requested page
    PartyRecruitListSortId SortId{};
};

struct QuotaParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t freeNum = 0;      // slots that the player has without paying
    std::int32_t paidNum = 0;      // slots that the player has bought
    std::int32_t paidLimitNum = 0; // maximum number of slots that can be bought
};

// Limits for the player, such as the number of guilds to join or the size of the warehouse.
struct FreeAndPaidQuotaParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::optional<QuotaParameter> bondAffiliation;
    std::optional<QuotaParameter> templateAvatarSetAffiliation;
    std::optional<QuotaParameter> templateEquipSetAffiliation;
    std::optional<QuotaParameter> storageAffiliation;
    std::optional<QuotaParameter> housingBlockAffiliation;
    std::optional<QuotaParameter> housingFurnitureAffiliation;
};

} // namespace game
