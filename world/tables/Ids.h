#pragma once

#include <cstdint>

// The numbers by which rows name each other, as docs/world.md deals them out. Names, looks and scripts of people and
// things have the same ones.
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
    // Used up
    Salve = 1001,
    StrongSalve,
    MintTea,
    RevivalBell,
    WindFeather,
    HoneyBread = 1011,
    QuestTicket, // the game knows it by this number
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
    FirstDye = 1031, // the others follow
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
    // Known to the game by these numbers
    HousingCoin = 7520,
    CasinoMedal = 7558,
    BareHands = 21001,
};

// What people make of other things, and what they make it of.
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

// What surprises others.
enum Surprise : std::int32_t { CookieBasket = 11000, StarCookie };
constexpr std::int32_t FirstPresents = 59000; // a reward: what waits for new players

// What is on hooks, and what comes up with them.
enum Angling : std::int32_t {
    Earthworm = 11200,
    BreadDough,
    FireflyLure,
    MoonLure,
    FirstFish = 11210, // each fish is its item, its model and its page in the album
    LastFish = 11233,
};

// What one digs with.
enum Digging : std::int32_t { CandyPick = 11260 };

enum Job : std::int32_t { Novice = 1, Companion, Warrior, Healer, Magician, Archer, Bard, Guardian };

enum Title : std::int32_t { Newcomer = 1, LampFriend, BreadRunner };

enum Skill : std::int32_t {
    Strike = 1,
    Guard,
    Sidestep,
    Escape = 5, // the game knows this one and Chain by their numbers
    Chain = 7,
    Aftereffect, // what goes on by itself, without anybody doing it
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
    MoonWaltz, // what some strikes become together with a friend
    // Of jobs, and at work all the time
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
    // Of monsters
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

// The opening is 1. A quest's scenes have the quest's number, and then their own.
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
    HatsBegin = 300101, // a hunt
    HatsEnd,
};

// Flags of the global progress, beside those that the game knows.
enum Flag : std::int32_t {
    OpeningSeen = 301,
    ChosenLesson = 304, // eight bits: its number, of those that have begun
    HasHall = 370,      // the player is active in a guild; those of its furnishings follow, in their order
    LotteryWon = 400,   // the player has won, and wasn't told yet
};
// Whom one fights at once: the server's side of it is in server/game/battle/Encounters.cpp.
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
    FirstRound = 101, // of three, one after the other
    SecondRound,
    ThirdRound,
    FirstLesson = 111, // that Aldo gives
    SecondLesson,
};

enum Reward : std::int32_t { AldosThanks = 101, PeaceOfHats };

enum Shop : std::int32_t { Bakery = 1, Smithy, Tailor, Herbs, Pack, SmithyTools };

enum Lottery : std::int32_t { ShootingStars = 40 };

// Stories and what belongs to them.
enum Story : std::int32_t {
    BellInTheWood = 1002, // the second chapter
    SongOfTheCrystals,
    DandelionCoat = 2002,
    FlagForFinn,
    GuardsRule = 2501,
    MorningPost = 3001,
    SongOfTheYear = 3100, // and the year's number
};
constexpr Thing BellStone = static_cast<Thing>(12352);
constexpr Title BellFriend = static_cast<Title>(11), Sleepwaker = static_cast<Title>(12);

// Maps that one sets out for, and comes home from before the time is over.
enum Dungeon : std::int32_t { Playground = 101, SleepersWood, GlitterCave };

// The weapons of the jobs, and who looks after them. To the first two comes ten times the job's number, and the level
// or the kind of the quest.
constexpr std::int32_t firstJobWeapon = 3200, firstJobWeaponQuest = 4000;
constexpr Person Odo = static_cast<Person>(12123), Dilly = static_cast<Person>(12138);
constexpr Reward OdosTale = static_cast<Reward>(45001);

// What runes and mounts are called with. The first ones are in every new player's bag.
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

// What partners like, and what makes them stronger.
enum ForPartner : std::int32_t {
    MorningPorridge = 10301,
    CrunchyCarrot,
    KnittedScarf,
    StarryPostcard,
    SleepyTea,
    MatchingBracelet = 10311, // for limit breaks
    PressedFlower = 10321,
    LakeShell,
    HandDrawnMap,
    StripedPaper = 10331,
    MoonlitPaper,
};

enum Ride : std::int32_t { CloudSheep = 1, MoonHare, SwiftSnail, LakeGoose };

// By which one learns a job. Who has had the first can change jobs anywhere: the game knows it by this number.
enum JobLesson : std::int32_t {
    SwordLesson = 26,
    HealingLesson = 4001,
    MagicLesson,
    BowLesson,
    SongLesson,
    ShieldLesson,
};

// What the tinker works with.
enum Recycled : std::int32_t { SparkChip = 2201, WishThread, BrassThimble, MoonThimble };

enum SmithingTool : std::int32_t { EmberHammer = 1051, SilverNeedle }; // items

// What is set into the slots of equipment, what opens these, and what the smith can make of good weapons.
enum Core : std::int32_t {
    CampfireCore = 6001,
    LakeCore,
    HoneyCore,
    LeafCore,
    SunsetCore, // takes a red slot and a blue one
    RedAwl = 6101,
    BlueAwl,
    YellowAwl,
    GreenAwl,
    OddAwl, // for slots without a colour
    GarricksPride = 3201,
    FullMoonSword,
    SingingRod,
};

// Quests in which Rowan shows how things are done.
enum Lesson : std::int32_t { FirstSteps = 2101, FirstApples, FirstJuice, FirstFinery, FirstPresent = 5300 };

// What is played in groups, and the maps for it. The game knows the ground for duels by its number.
enum GroupContent : std::int32_t { LanternWalk = 1, TeaParty, Picnic, TumbleCup, Surprise };
enum GroupMap : std::int32_t { DuelGround = 63, CupGate = 191, CupGround, LanternPath, TeaCave, PicnicMeadow };
constexpr EnemyParty LanternThieves = static_cast<EnemyParty>(140), TeaGuests = static_cast<EnemyParty>(141),
                     DewDance = static_cast<EnemyParty>(142), DuelParty = static_cast<EnemyParty>(149);
constexpr Reward CupForWinners = static_cast<Reward>(62001), CupForEverybody = static_cast<Reward>(62002);
enum GroupItem : std::int32_t { TeaInvitation = 10200 };
constexpr Title CupHolder = static_cast<Title>(40);

constexpr Quest BalmForGarrick = static_cast<Quest>(5001); // by which Hazel shows how to follow quests

// Who comes every day gets stamps on this card, and with each of them a reward: this one, and those after it.
constexpr std::int32_t DailyCard = 2, FirstLoginBonus = 60051;

// The halls of guilds, and what members furnish them with: items of which nobody has one.
enum Hall : std::int32_t { GardenHall = 161, LakeHall };
enum Furnishing : std::int32_t { HallHearth = 10601, HallTables, HallLibrary, HallSofas, HallPlants };

// Who runs the players' market, what one pays there with to sell something, and what the villagers sell.
constexpr Person Tansy = static_cast<Person>(12119);
enum MarketItem : std::int32_t { MarketTag = 10800 };
constexpr Reward TansysWelcome = static_cast<Reward>(68000), FirstVillagersOffer = static_cast<Reward>(68001);

// Who runs the games in the casino, and the medals to play with: fifty for beginners, and more for coins.
constexpr std::int32_t CasinoHall = 141;
enum Host : std::int32_t { Penny = 14101, Jasper, Rosetta, Otto };
constexpr Reward FirstMedals = static_cast<Reward>(57010), MoreMedals = static_cast<Reward>(57011);

} // namespace world
