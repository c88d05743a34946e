/*
 * Checks the functions that put files which are already in memory onto a model: clothes, weapons,
 * accessories and whole actor or mount models. The tests wrap hand-made meshes in LoadedFile and
 * call CharacterLoaderUtil directly, so the results can be read straight after a call, without a
 * loader to step. For clothes, a call changes two things that must agree, the item IDs in look and
 * the shapes in the model, and the tests compare both. Many tests start from PutOnAll(), where
 * every part has ID 1; a 2 then marks the new item and a 0 a part that was taken off.
 */
#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/custom/HumanFixture.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/EquipmentTypes.h"
#include "core/resource/LoadedFile.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/SaveData.h"
#include "engine/assets/TextAsset.h"
#include "engine/graphics/Texture.h"
#include "platform/skeleton/PhysicsBoneController.h"
#include "platform/skeleton/PhysicsBoneFile.h"

namespace game {
namespace {

using engine::Color32;
using Part = BodyPartsType;

// The hair gets the first colour and the skin the second. They differ in red and green, so a
// helm's colour shows which of the two it was taken from.
constexpr Color32 kFirstColor{255, 0, 0, 255}, kSecondColor{0, 255, 0, 255};

class DressedHuman : public HumanFixture {
protected:
    // Links the three objects: chara reaches look through its avatar data and the model through
    // InitModel(). That lets functions which receive only chara, such as RemoveWeapon(), change
    // both.
    DressedHuman() {
        chara.avatarData = std::make_shared<CharacterHumanAvatarData>(look);
        chara.InitModel(*model);
        model->humanModelCustom = std::make_unique<HumanCustom>();
        model->humanModelCustom->Init(*model);
        model->humanFacialAnimation = std::make_unique<HumanFacialAnimation>();
        model->humanFacialAnimation->Init(*model);
        look->hairColor = kFirstColor;
        look->skinColor = kSecondColor;
    }

    // Makes a resource with a mesh and no texture. Each call creates a new LoadedFile, so the
    // reference counts of two resources never mix.
    static ModelResource MakeResource(const std::vector<std::string>& morphs = {},
                                      const std::vector<std::string>& bones = {"Head"}) {
        ModelResource resource;
        resource.mesh = std::make_shared<LoadedFile>(MakePart(morphs, bones));
        return resource;
    }
    // Every piece has the same height offset of 0.5 and the same two morphs, so differences
    // between tests come from the part, the type and the ID. The armour data is a local variable,
    // so the pointer passed on is valid only during the call.
    void PutOn(Part part, ArmorType type = ArmorType::Top, int id = 1) {
        AvatarArmorData armor;
        armor.armorType = type;
        armor.heightOffset = 0.5f;
        CharacterLoaderUtil::ChangePartsForHuman(part, id, MakeResource({"Hair_Cus_HelmFit", "toji_m"}), nullptr, *look,
                                                 *model, &armor);
    }
    // Equips every part, each with ID 1.
    void PutOnAll() {
        for (const Part part :
             {Part::Face, Part::Hair, Part::FrontHair, Part::BackHair, Part::AddHair, Part::Bottom, Part::LeftHand})
            PutOn(part);
        // The types chosen here take nothing else off, as the table in the next test shows. Hands
        // instead of RightHand, for example, would remove the left hand again.
        PutOn(Part::RightHand, ArmorType::RightHand);
        PutOn(Part::Head, ArmorType::Helm);
        PutOn(Part::Top);
    }
    // The order has to match the numeric values of BodyPartsType, because a test below uses the
    // position in this list as the part: index 2 is the top, index 4 the head.
    std::vector<std::int32_t> GetIds() const {
        return {look->faceId,      look->hairId,     look->topId,       look->bottomId,   look->headId,
                look->rightHandId, look->leftHandId, look->frontHairId, look->backHairId, look->addHairId};
    }
    // Converts to bytes, while GetColorByIndex() itself gives components as fractions. A component
    // of about 0.5 reads as 128 here.
    Color32 GetHelmColor(int index) { return model->humanModelCustom->GetColorByIndex(Part::Head, index); }

    std::shared_ptr<HumanAvatarData> look = std::make_shared<HumanAvatarData>();
    Character chara{engine::SceneObject::Create("Character")};
};

TEST_F(DressedHuman, ArmourHidesThePartsThatItCovers) {
    struct Case {
        Part part;
        ArmorType type;
        std::vector<std::int32_t> ids; // the visible item of each part
    };
    // The columns follow GetIds(): face, hair, top, bottom, head, right hand, left hand, front,
    // back and additional hair. FullSet, for example, leaves {1, 0, 2, 0, 0, 1, 1, 0, 0, 0}: the
    // face and hands stay, while the bottom, the helm and all four kinds of hair go. The part
    // matters as well as the type: Suits clears the most as a top but nothing else as a bottom.
    for (const auto& [part, type, ids] : {Case{Part::Top, ArmorType::Top, {1, 1, 2, 1, 1, 1, 1, 1, 1, 1}},
                                          {Part::Top, ArmorType::Body, {1, 1, 2, 0, 1, 1, 1, 1, 1, 1}},
                                          {Part::Top, ArmorType::Set, {1, 1, 2, 0, 0, 1, 1, 1, 1, 1}},
                                          {Part::Top, ArmorType::FullSet, {1, 0, 2, 0, 0, 1, 1, 0, 0, 0}},
                                          {Part::Top, ArmorType::Suits, {0, 0, 2, 0, 0, 1, 1, 0, 0, 0}},
                                          {Part::Bottom, ArmorType::Suits, {1, 1, 1, 2, 1, 1, 1, 1, 1, 1}},
                                          {Part::Head, ArmorType::Helm, {1, 1, 1, 1, 2, 1, 1, 1, 1, 1}},
                                          {Part::Head, ArmorType::HalfHelm, {1, 0, 1, 1, 2, 1, 1, 0, 0, 0}},
                                          {Part::Head, ArmorType::FullFace, {0, 0, 1, 1, 2, 1, 1, 0, 0, 0}},
                                          {Part::RightHand, ArmorType::RightHand, {1, 1, 1, 1, 1, 2, 1, 1, 1, 1}},
                                          {Part::RightHand, ArmorType::Hands, {1, 1, 1, 1, 1, 2, 0, 1, 1, 1}}}) {
        // Each case has to start fully dressed again, because the one before may have taken parts
        // off.
        PutOnAll();
        // Blinking is switched on first so that the check below can see it go off when the new
        // item removes the face.
        model->humanFacialAnimation->SetEyeBlinkEnabled(true);
        PutOn(part, type, 2);
        EXPECT_EQ(GetIds(), ids) << static_cast<int>(part) << ' ' << static_cast<int>(type);
        EXPECT_EQ(model->humanFacialAnimation->IsEyeBlinkEnabled(), look->faceId != 0);
        for (int i = 0; i < 10; ++i)
            EXPECT_EQ(model->GetShapeByBodyParts(static_cast<Part>(i)) != nullptr, ids[i] != 0) << i;
    }
}

TEST_F(DressedHuman, RemovingAPartKeepsAllOthers) {
    PutOnAll();
    CharacterLoaderUtil::RemovePartsForHuman(Part::Top, *look, *model);
    // The only zero is in third place, the top; the bottom, helm and hair keep their IDs.
    EXPECT_EQ(GetIds(), (std::vector<std::int32_t>{1, 1, 0, 1, 1, 1, 1, 1, 1, 1}));
    EXPECT_FALSE(model->GetShapeByBodyParts(Part::Top));
}

TEST_F(DressedHuman, HelmTakesSkinAndHairColours) {
    PutOnAll();
    EXPECT_EQ(GetHelmColor(1), kSecondColor); // the skin's colour
    EXPECT_EQ(model->humanModelCustom->GetColorByIndex(Part::Hair, 0), CharacterCustom::ColorsDefaultColor);
    // A half helm takes the hair off, as the table above shows, and so colour 1 changes from the
    // skin's to the hair's.
    PutOn(Part::Head, ArmorType::HalfHelm);
    EXPECT_EQ(GetHelmColor(1), kFirstColor); // the colour of the hair that the helm replaces
    EXPECT_EQ(GetHelmColor(0).r, 128);
    // With a half helm on, new hair keeps its fixed colour, whereas under the full helm above it
    // had the default one.
    PutOn(Part::Hair);
    EXPECT_EQ(model->humanModelCustom->GetColorByIndex(Part::Hair, 0).r, 0.5f);
}

TEST_F(DressedHuman, ArmourChangesHeightOffset) {
    PutOnAll();
    // Clears the height left by PutOnAll() so that the values below come from the next calls
    // alone.
    model->GetTransform().SetLocalPosition({});
    // Both calls pass an offset of 0.5, but it is applied only for the type Body and ignored for
    // Top.
    PutOn(Part::Top);
    EXPECT_EQ(model->GetTransform().GetLocalPosition().y, 0);
    PutOn(Part::Top, ArmorType::Body);
    EXPECT_EQ(model->GetTransform().GetLocalPosition().y, 0.5f);
    EXPECT_EQ(model->GetAvatarHeightOffset(), 0.5f);
}

TEST_F(DressedHuman, ReleasesFilesOfReplacedParts) {
    const ModelResource resource = MakeResource();
    CharacterLoaderUtil::ChangePartsForHuman(Part::Hair, 1, resource, nullptr, *look, *model);
    // The two users are this test's resource and the model. PutOn() brings a file of its own, so
    // the model lets go of the old one and only the test's use is left.
    EXPECT_EQ(resource.mesh->GetRefCount(), 2);
    PutOn(Part::Hair);
    EXPECT_EQ(resource.mesh->GetRefCount(), 1);
}

TEST_F(DressedHuman, BreastPhysicsDependOnItsSize) {
    // There are two chains of two particles: record 1 refers to index 0, the breast bone, and
    // record 3 to index 2, the head. The second chain is the control, which the breast size must
    // not touch.
    const std::vector<ParticleRecord> particles = {
        {"PhysicalBreast1", -1, 0.3f}, {"", 0, 0.3f}, {"Head", -1, 0.3f}, {"", 2, 0.3f}};
    const auto file =
        std::make_shared<LoadedFile>(std::make_shared<engine::TextAsset>(WritePhysicsBones(particles, {})));
    // A size of -50 lowers the stiffness weight to 0.5, while 20 leaves it at 1. The force rate of
    // the breast chain is 0 in both cases.
    for (const auto& [size, stiffness] : {std::pair{-50, 0.5f}, {20, 1.f}}) {
        look->breastSize = static_cast<std::int8_t>(size);
        // The mesh needs both bones because the particle records refer to them by name.
        CharacterLoaderUtil::ChangePartsForHuman(Part::Top, 1, MakeResource({}, {"Head", "PhysicalBreast1"}), file,
                                                 *look, *model);
        const auto& loaded = model->GetPhysicsBoneController(PhysicsBoneType::Top)->GetParticles();
        ASSERT_EQ(loaded.size(), 4u);
        EXPECT_EQ(loaded[1].stiffnessWeight, stiffness);
        EXPECT_EQ(loaded[1].forceRate, 0);
        EXPECT_EQ(loaded[3].stiffnessWeight, 1);
        EXPECT_EQ(loaded[3].forceRate, 1);
    }
}

TEST_F(DressedHuman, AttachesWeaponToItsBone) {
    PutOn(Part::Top);
    // FieldSheathe makes the weapon use back, with its bone and offset. hand keeps its defaults
    // and serves only as the other argument.
    AvatarEquipData back, hand;
    back.equipmentBoneType = EquipmentBoneType::Head;
    back.offsets[0] = {0, 0, -1};
    AvatarWeaponData sword;
    sword.colorBit = 2;
    sword.flags = static_cast<int>(AvatarWeaponFlag::AdjustScaleLocked);
    AvatarWeaponInfo info;
    info.subColors = {kFirstColor, kSecondColor};
    info.position = {0.5f, 0, 0};
    info.scale = {2, 2, 2};
    // Puts a weapon into slot 0 and runs the model's late update by hand, so that the weapon has
    // moved to its bone before its position is read. info is captured by reference, so a later
    // call uses the changed values.
    const auto carry = [&] {
        ModelObject* weapon =
            CharacterLoaderUtil::CreateWeapon(MakeResource(), nullptr, 0, ModelWeaponData::AttachType::FieldSheathe,
                                              back, hand, sword, GenderType::Male, info, chara);
        model->BehaviourLateUpdate();
        return weapon;
    };
    const engine::Ref<ModelObject> weapon = carry();
    ASSERT_TRUE(weapon);
    // The sheath's offset and the player's own position add up: (0, 0, -1) + (0.5, 0, 0) = (0.5,
    // 0, -1) from the head. The scale of 2 doesn't stretch this distance.
    EXPECT_EQ(weapon->GetTransform().GetPosition(), model->GetHeadPosition() + engine::Vector3(0.5f, 0, -1));
    EXPECT_EQ(weapon->GetTransform().GetLocalScale(), (engine::Vector3{2, 2, 2}));
    EXPECT_EQ(Color32(weapon->humanModelCustom->GetSubColor(Part::Top, 1)), kSecondColor);
    EXPECT_TRUE(model->GetWeapon(0).adjustScaleLocked);
    EXPECT_FALSE(model->GetWeapon(0).adjustPositionLocked);

    info.standardPosition = ItemCustomizeStandardPositionType::Root; // at the character's feet, without the offset
    const engine::Ref<ModelObject> other = carry();
    // The new weapon took the same slot, so the old one was destroyed and the reference to it
    // became empty.
    EXPECT_FALSE(weapon);
    EXPECT_EQ(other->GetTransform().GetPosition(), (engine::Vector3{0.5f, 0, 0}));

    // The ID is set by hand so that the check below can see RemoveWeapon() clear it in look. Alpha
    // is switched on to show that removing a weapon leaves that state of the model alone.
    look->mainWeapon.id = 3;
    model->SetAlphaEnabled(true);
    CharacterLoaderUtil::RemoveWeapon(chara, 0);
    EXPECT_FALSE(other);
    EXPECT_EQ(look->mainWeapon.id, 0);
    EXPECT_TRUE(model->IsAlphaEnabled());
    EXPECT_FALSE(model->IsLightProbeEnabled());
}

TEST_F(DressedHuman, AttachesAndRemovesAccessories) {
    AvatarAccessoryData ring;
    ring.equipmentBoneType = EquipmentBoneType::Root;
    AvatarAccessoryInfo info;
    info.scale = {1, 1, 1};
    const engine::Ref<ModelObject> first =
        CharacterLoaderUtil::CreateAccessory(MakeResource(), nullptr, 1, ring, GenderType::Male, info, chara);
    const engine::Ref<ModelObject> hat =
        CharacterLoaderUtil::CreateHeadAccessory(MakeResource(), nullptr, ring, GenderType::Male, info, chara);
    EXPECT_EQ(model->GetAccessory(1).model, first);
    EXPECT_EQ(model->GetHeadAccessory().model, hat);
    // Without a mesh no accessory is created, and the call returns null.
    EXPECT_FALSE(CharacterLoaderUtil::CreateAccessory({}, nullptr, 0, ring, GenderType::Male, info, chara));

    // These IDs start at 3 so that the final sum is 0 only if both removals have cleared their
    // entry in look.
    look->accessories[1].id = look->headAccessory.id = 3;
    CharacterLoaderUtil::RemoveAccessory(chara, 1);
    CharacterLoaderUtil::RemoveHeadAccessory(chara);
    EXPECT_FALSE(first);
    EXPECT_FALSE(hat);
    EXPECT_EQ(look->accessories[1].id + look->headAccessory.id, 0);
}

TEST_F(DressedHuman, CreatesActorMonsterAndMountModels) {
    SaveData saveData;
    ModelResource resource = MakeResource();
    const auto picture = engine::Texture2D::GetWhite();
    resource.texture = std::make_shared<LoadedFile>(picture);
    ModelObject* actor = CharacterLoaderUtil::CreateActor(chara, resource, nullptr, ModelType::Actor, saveData);
    ASSERT_TRUE(actor);
    EXPECT_EQ(chara.modelObject.Get(), actor);
    EXPECT_EQ(actor->GetTransform().GetParent(), &chara.GetTransform());
    EXPECT_EQ(actor->GetLayer(), 14);
    // An actor has no separate clothes, so its first shape is registered as the top. Code that
    // asks for a part by type then finds it.
    EXPECT_EQ(actor->GetShapeByBodyParts(Part::Top), &actor->GetShape(0));
    // The texture is set as an override on the renderer.
    EXPECT_EQ(actor->GetShape(0).GetRenderer()->GetOverrides().GetTexture(engine::GetPropertyId("_MainTex")), picture);

    chara.rideController = std::make_unique<CharacterRideController>(chara);
    // CreateRideAvatar() stores its model in this object, so it has to exist before the call. The
    // character's own modelObject must stay the actor.
    chara.rideController->avatar = std::make_shared<RideAvatar>();
    ModelObject* horse = CharacterLoaderUtil::CreateRideAvatar(chara, MakeResource(), ModelType::Actor, saveData);
    EXPECT_EQ(chara.rideController->avatar->modelObject.Get(), horse);
    EXPECT_EQ(chara.modelObject.Get(), actor);
}

TEST(CharacterLoaderUtil, ConvertsCustomPositionToBoneType) {
    using Place = ItemCustomizeStandardPositionType;
    // The second argument is the fallback: 0 and 31 stand for no place of their own, so they
    // return ForeArm, while 1 and 30 are converted to Head and Root.
    for (const auto& [place, bone] : {std::pair{0, EquipmentBoneType::ForeArm},
                                      {1, EquipmentBoneType::Head},
                                      {static_cast<int>(Place::LeftWeapon), EquipmentBoneType::SubWeapon},
                                      {static_cast<int>(Place::RightWeapon), EquipmentBoneType::MainWeapon},
                                      {30, EquipmentBoneType::Root},
                                      {31, EquipmentBoneType::ForeArm}})
        EXPECT_EQ(CharacterLoaderUtil::ItemCustomizeStandardPositionTypeToEquipmentBoneType(static_cast<Place>(place),
                                                                                            EquipmentBoneType::ForeArm),
                  bone)
            << place;
}

} // namespace
} // namespace game
