#pragma once

#include <cstdint>

// The IDs by which rows refer to each other, in the ranges of docs/world.md. Names, appearances and scripts of people
// and objects use the same IDs.
namespace world {

enum Map : std::int32_t {
    Settings = 15,
    Stage = 19,
    Village = 121,
    Meadow = 122,
    Forest = 123,
    Cave = 124,
    Orchard = 131,
};

enum Person : std::int32_t {
    Orla = 12101,
    Tobin,
    Mina,
    Garrick,
    Lise,
    Finn,
    Hazel,
    Aldo,
    Wren,
    Nils,
    Poppy,
    Rowan,
    Pim = 12118,
    Vera = 12120,
    Kit,
    Tilda,
    Sula = 12126,
    Cosmo,
    Marl,
    Bram = 12130,
};

enum Thing : std::int32_t {
    HomeStone = 12151,
    NoticeBoard,
    Well,
    PierLamp,
    DarkPierLamp,
    Moonbell = 12251,
    MeadowSign,
    MeadowNorthSign,
    ForestSign = 12351,
    Crystal = 12451,
    HallPlans = 16151,
};

enum Quest : std::int32_t { LampOnThePier = 1001, WarmBread = 2001 };

enum Item : std::int32_t {
    // Consumables
    Salve = 1001,
    StrongSalve,
    MintTea,
    RevivalBell,
    WindFeather,
    HoneyBread = 1011,
    QuestTicket, // the client expects this ID
    BerryPie,
    LakeSoup,
    MoonCocoa,
    Parcel,
    NameRibbon,
    PartnerRibbon,
    Whetstone = 1021,
    MoonWhetstone,
    FinnsMap,
    FadedMap,
    MoonlitMap,
    FirstDye = 1031, // the other dyes follow
    // Materials
    SmallBone = 2001,
    ShinyScale,
    MorningDew,
    Linen,
    SoftHide,
    OakTwig,
    MoonbellPetal,
    EtherShard,
    BlueCrystal,
    GlassBottle,
    DandelionFluff,
    OldButton,
    // Weapons and shields
    WoodenSword = 3001,
    IronSword,
    MoonlitSword,
    Greatsword,
    Dagger,
    WoodAxe,
    Pitchfork,
    WillowRod,
    CrystalRod,
    ShortBow,
    EastWindBlade,
    PotLid = 3051,
    OakShield,
    // Clothes and jewellery
    TravelTunic = 4001,
    Waistcoat,
    ApronDress,
    GuardCoat,
    ShawlBlouse,
    TravelSkirt = 4021,
    WorkTrousers,
    LongGown,
    FeltHat = 4041,
    StrawHat,
    HeadScarf,
    BellCharm = 4061,
    LakePendant,
    MoonbellPin,
    // Furniture
    MilkingStool = 5001,
    RoundTable,
    StormLantern,
    FlowerPot,
    WovenRug,
    CarpentersPlans = 5122,
    StudioPlan,
    // IDs that the client expects
    HousingCoin = 7520,
    CasinoMedal = 7558,
    BareHands = 21001,
};

// Crafted items and their materials.
enum Craft : std::int32_t {
    AppleJuice = 1101,
    PeppermintDrops,
    RiceBall,
    TrailBar,
    CarrotSoup,
    GrilledFish,
    CheeseToast,
    MushroomStew,
    PumpkinPudding,
    WalnutCake,
    ChestnutRice,
    HoneyMilk,
    PancakeTower,
    PicnicBasket,
    MeadowTonic,
    ForestTonic,
    LakeTonic,
    MoonTonic,
    StarTonic,
    GlowingBalm,
    SilverBell,
    AntlerTip = 2101,
    FishBone,
    OldFang,
    MoonScale,
    BeetleShell,
    DragonflyWing,
    SpringWater,
    TreeSap,
    GlowingInk,
    Wool,
    SilkThread,
    StarCloth,
    SoftFur,
    BarkLeather,
    PineBranch,
    Driftwood,
    SilverBirch,
    RedBerry,
    Sage,
    Apple,
    Carrot,
    WildMushroom,
    Pumpkin,
    Chestnut,
    FourLeafClover,
    IronOre,
    WindStone,
    StarFragment,
    Amber,
    RoseQuartz,
    Moonstone,
    SunOpal,
    RockSalt,
    Beeswax,
    StarSand,
    Flour,
    Honey,
    Milk,
    Egg,
    LakeFish,
    Cheese,
    GlassMarble,
    ClockGear,
    LoggersAxe = 3101,
    CarpentersMallet,
    RiceMallet,
    Harpoon,
    TwinKnives,
    LakeBow,
    MoonRod,
    StarSword,
    TurtleShield,
    MoonShield,
    CloverCharm = 4101,
    AmberRing,
    RoseBrooch,
    MoonEarring,
    StarPendant,
};

// Surprise gifts for other players.
enum Surprise : std::int32_t { CookieBasket = 11000, StarCookie };
constexpr std::int32_t FirstPresents = 59000; // ID of a reward: the initial content of the present box

// Fishing: bait and catches.
enum Angling : std::int32_t {
    Earthworm = 11200,
    BreadDough,
    FireflyLure,
    MoonLure,
    FirstFish = 11210, // the ID of a fish is that of its item, its model and its page in the album
    LastFish = 11233,
};

// Mining tools.
enum Digging : std::int32_t { CandyPick = 11260 };

enum Job : std::int32_t { Novice = 1, Companion, Warrior, Healer, Magician, Archer, Bard, Guardian };

enum Title : std::int32_t { Newcomer = 1, LampFriend, BreadRunner };

enum Skill : std::int32_t {
    Strike = 1,
    Guard,
    Sidestep,
    Escape = 5, // the client expects the IDs of Escape and Chain
    Chain = 7,
    Aftereffect, // damage and healing over time; not used by characters
    FirstAid = 11,
    Encourage,
    SpinningStrike,
    MoonlitStrike,
    WarmLight,
    Ember,
    Droplet,
    Pebble,
    Breeze,
    LongShot,
    Lullaby,
    SwallowsTurn = 31,
    RallyingCry,
    ArrowShower,
    PinningShot,
    BurrShot,
    WakingCall,
    SoftRain,
    ShieldBash,
    OverHere,
    SoapBubble,
    BehindMe,
    MerryTune,
    MoonWaltz, // a combo: replaces attacks whose `matchComboTrigger` has the skill that another fighter is using
    // Passive skills of jobs
    FirmFooting = 61,
    FreshEyes,
    SideBySide,
    StrongArms,
    CalmBreath,
    CuriousMind,
    KeenEyes,
    OpenHat,
    BroadBack,
    DeepPockets,
    // Skills of monsters
    Bonk = 101,
    PollenSneeze,
    DewShot,
    DewKiss,
    SleepySpores,
    CapToss,
    Nibble,
    RootTangle,
    WingFlurry,
    Shimmer,
    StoneFist,
    CrystalRain,
    HardenUp,
    CallFriends,
};

enum Monster : std::int32_t {
    Puffling = 12281,
    Dewdrop,
    Capnap = 12381,
    Barkbit,
    Glimmerbat = 12481,
    OldQuartz,
};

// The cutscenes of a quest have the ID 100 x quest ID + number.
enum Cutscene : std::int32_t {
    Opening = 1,
    AskedForMoonbell = 100101,
    PickedMoonbell,
    TobinCameHome,
    AskedForBell = 100201,
    BellRang,
    BellWasHeard,
    AskedForSong = 100301,
    CrystalSang,
    SongWasWhole,
    AldosBreakfast = 200101,
    HatsBegin = 300101, // played at the start of the occasional hunt in the forest
    HatsEnd,
};

// Flags of the global progress, in addition to those that the client defines.
enum Flag : std::int32_t {
    OpeningSeen = 301,
    // Flags 304 to 311 are an 8-bit number: the tutorial that the player chose last, as `GetNumber` in Lessons.cpp.
    ChosenLesson = 304,
    // The player is active in a guild. The next flags are for the hall's furnishings, in the order of `Furnishing`.
    HasHall = 370,
    LotteryWon = 400, // the player has won and hasn't been notified yet
};
// Groups of enemies in a battle. The server defines them in server/game/battle/Encounters.cpp.
enum EnemyParty : std::int32_t {
    AlonePuffling = 1,
    Pufflings,
    Dewdrops,
    MeadowParty,
    Capnaps,
    Barkbits,
    ForestParty,
    Glimmerbats,
    CaveParty,
    QuartzRaid,
    StrayGlimmerbat,
    FirstRound = 101, // the first of three battles in sequence
    SecondRound,
    ThirdRound,
    FirstLesson = 111, // the battle tutorials of the NPC Aldo
    SecondLesson,
};

enum Reward : std::int32_t { AldosThanks = 101, PeaceOfHats };

enum Shop : std::int32_t { Bakery = 1, Smithy, Tailor, Herbs, Pack, SmithyTools };

enum Lottery : std::int32_t { ShootingStars = 40 };

// Stories, their chapters and related quests.
enum Story : std::int32_t {
    BellInTheWood = 1002, // the second chapter of the main story
    SongOfTheCrystals,
    DandelionCoat = 2002,
    FlagForFinn,
    GuardsRule = 2501,
    MorningPost = 3001,
    SongOfTheYear = 3100, // the quest of 2025; those of later years have the following IDs
};
constexpr Thing BellStone = static_cast<Thing>(12352);
constexpr Title BellFriend = static_cast<Title>(11), Sleepwaker = static_cast<Title>(12);

// Dungeons with a time limit, after which players return home.
enum Dungeon : std::int32_t { Playground = 101, SleepersWood, GlitterCave };

// The weapons of the jobs, and their quests. The ID of a weapon is `firstJobWeapon` + 10 x job ID + level, that of a
// quest is `firstJobWeaponQuest` + 10 x job ID + kind.
constexpr std::int32_t firstJobWeapon = 3200, firstJobWeaponQuest = 4000;
constexpr Person Odo = static_cast<Person>(12123), Dilly = static_cast<Person>(12138);
constexpr Reward OdosTale = static_cast<Reward>(45001);

// Items for summoning and improving runes and mounts. New players have some of them in their bag.
enum Lure : std::int32_t {
    MoonDust = 9001,
    StarDust,
    SugarLump = 9101,
    CloverBunch,
    LettuceHeart,
    WarmScone,
    SilverBrush,
    GoldenBrush,
};

enum Rune : std::int32_t {
    FirstStepRune = 1,
    LongRoadRune,
    HearthRune,
    OakRune,
    ThistleRune,
    DewRune,
    CandleRune,
    EmberRune,
    FeatherRune,
    EchoRune,
    TortoiseRune,
    MoonbellRune,
};

// Presents for partners, and items that make them stronger.
enum ForPartner : std::int32_t {
    MorningPorridge = 10301,
    CrunchyCarrot,
    KnittedScarf,
    StarryPostcard,
    SleepyTea,
    MatchingBracelet = 10311, // the cost of a partner's limit breaks
    PressedFlower = 10321,
    LakeShell,
    HandDrawnMap,
    StripedPaper = 10331,
    MoonlitPaper,
};

enum Ride : std::int32_t { CloudSheep = 1, MoonHare, SwiftSnail, LakeGoose };

// Items that teach a job. Players who have had the first can change jobs anywhere: the client expects its ID.
enum JobLesson : std::int32_t {
    SwordLesson = 26,
    HealingLesson = 4001,
    MagicLesson,
    BowLesson,
    SongLesson,
    ShieldLesson,
};

// Materials from recycling, for the tinker.
enum Recycled : std::int32_t { SparkChip = 2201, WishThread, BrassThimble, MoonThimble };

enum SmithingTool : std::int32_t { EmberHammer = 1051, SilverNeedle }; // IDs of items

// Cores for the slots of equipment, tools that open slots, and the results of awakening weapons.
enum Core : std::int32_t {
    CampfireCore = 6001,
    LakeCore,
    HoneyCore,
    LeafCore,
    SunsetCore, // occupies a red slot and a blue one
    RedAwl = 6101,
    BlueAwl,
    YellowAwl,
    GreenAwl,
    OddAwl, // for colourless slots
    GarricksPride = 3201,
    FullMoonSword,
    SingingRod,
};

// Tutorial quests, given by the NPC Rowan.
enum Lesson : std::int32_t { FirstSteps = 2101, FirstApples, FirstJuice, FirstFinery, FirstPresent = 5300 };

// Group content and its maps. The client expects the ID of the duel map.
enum GroupContent : std::int32_t { LanternWalk = 1, TeaParty, Picnic, TumbleCup, Surprise };
enum GroupMap : std::int32_t { DuelGround = 63, CupGate = 191, CupGround, LanternPath, TeaCave, PicnicMeadow };
constexpr EnemyParty LanternThieves = static_cast<EnemyParty>(140), TeaGuests = static_cast<EnemyParty>(141),
                     DewDance = static_cast<EnemyParty>(142), DuelParty = static_cast<EnemyParty>(149);
constexpr Reward CupForWinners = static_cast<Reward>(62001), CupForEverybody = static_cast<Reward>(62002);
enum GroupItem : std::int32_t { TeaInvitation = 10200 };
constexpr Title CupHolder = static_cast<Title>(40);

constexpr Quest BalmForGarrick = static_cast<Quest>(5001); // the tutorial about tracking quests

// The daily login bonus. Players get a stamp on this card each day, with a reward. The rewards have consecutive IDs
// from `FirstLoginBonus` on.
constexpr std::int32_t DailyCard = 2, FirstLoginBonus = 60051;

// Guild halls and their furnishings, which are items that no player owns.
enum Hall : std::int32_t { GardenHall = 161, LakeHall };
enum Furnishing : std::int32_t { HallHearth = 10601, HallTables, HallLibrary, HallSofas, HallPlants };

// The players' market: its clerk, the currency of its listing fee, and the villagers' offers.
constexpr Person Tansy = static_cast<Person>(12119);
enum MarketItem : std::int32_t { MarketTag = 10800 };
constexpr Reward TansysWelcome = static_cast<Reward>(68000), FirstVillagersOffer = static_cast<Reward>(68001),
                 LastVillagersOffer = static_cast<Reward>(68099);

// The reward of a treasure has this ID plus that of the treasure, and the finds of a mount this ID plus the mount's.
constexpr std::int32_t treasureRewards = 30'000, rideFinds = 40'000;

// The casino: its staff, and its medals: fifty for beginners, and more for coins.
constexpr std::int32_t CasinoHall = 141;
enum Host : std::int32_t { Penny = 14101, Jasper, Rosetta, Otto };
constexpr Reward FirstMedals = static_cast<Reward>(57010), MoreMedals = static_cast<Reward>(57011);

} // namespace world
