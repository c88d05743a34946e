/*
 * Checks how clothes, hair and faces are put on a human model and changed there. Parts built by
 * the fixture go through HumanCustom::ChangeMesh, which joins their meshes and bones to the model,
 * and the results are read back from the model's shapes, skeleton, morph weights and property
 * overrides. The later groups cover colours, textures and decals, then body scaling by age, weight
 * and height, and finally the morphs of hair and face. Several tests first change a part that
 * isn't worn, because such a call must have no effect and must not be remembered.
 */
#include "character/custom/HumanBoneCustomData.h"
#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialList.h"
#include "character/custom/HumanFixture.h"
#include "data/player/CharacterCustom.h"
#include "engine/graphics/Texture.h"

namespace game {
namespace {

using engine::Color;
using engine::Ref;
using engine::Transform;

constexpr Color kRedPaint{1, 0, 0, 1}, kGreenPaint{0, 1, 0, 1}, kNoColor = CharacterCustom::ColorsDefaultColor;

class HumanParts : public HumanFixture {
protected:
    // Searches depth first and returns the first match, or null if there is none. The parent
    // itself isn't compared, just the objects below it.
    Transform* FindBelow(Transform& parent, const std::string& name) {
        for (int i = 0; i < parent.GetChildCount(); ++i) {
            Transform& child = parent.GetChild(i);
            if (child.GetObject().name == name)
                return &child;
            if (Transform* found = FindBelow(child, name))
                return found;
        }
        return nullptr;
    }
};

// Bones the model already has are reused, and the others are created in its skeleton and go away
// with the part.
TEST_F(HumanParts, UseModelBonesAndAddTheirOwn) {
    // The skin may list a bone before its parent.
    const auto hair = MakePart({}, {"Head", "PhysicalHair1", "PhysicalHair2"});
    // MakePart adds "Base" before the bones, so child 0 of the root is "Base", and its child 0 is
    // the object with the mesh.
    auto& bones = hair->GetRoot()
                      .GetTransform()
                      .GetChild(0)
                      .GetChild(0)
                      .GetObject()
                      .GetComponent<engine::SkinnedMeshRenderer>()
                      ->bones;
    // The list becomes PhysicalHair2, PhysicalHair1, Head. The root bone stays Head, since the
    // mesh refers to it separately.
    std::swap(bones[0], bones[2]);
    custom.ChangeMesh(BodyPartsType::Hair, hair.get());

    Transform* const head = model->GetBone("Head");
    Transform* const first = model->GetBone("PhysicalHair1");
    // The pointer is needed below for the parent check and for the reference to the old bone, so
    // the test stops here if it is null.
    ASSERT_TRUE(first);
    EXPECT_TRUE(model->GetBone("PhysicalHair2"));
    // The third entry has to be the model's own Head, not the copy that came with the part. The
    // order of the list must be kept, because the mesh's vertices refer to bones by index.
    EXPECT_EQ(GetMesh(BodyPartsType::Hair).bones[2].Get(), head);
    EXPECT_EQ(GetMesh(BodyPartsType::Hair).rootBone.Get(), head);
    EXPECT_EQ(GetMesh(BodyPartsType::Hair).bones[1].Get(), first);
    // The parent comes from the hierarchy of the part, not from the order of the list, in which
    // PhysicalHair1 stands before Head.
    EXPECT_EQ(model->GetSkeleton().GetBone("PhysicalHair1")->GetParent(), model->GetSkeleton().GetBone("Head"));

    // These references test false once their objects are destroyed, which shows that the old part
    // is really gone and not just replaced in the lookup.
    const Ref<Transform> oldBone = first;
    const Ref<engine::SkinnedMeshRenderer> oldMesh = GetMesh(BodyPartsType::Hair);
    // The new hair has one bone less. Its template is freed at the end of this statement, so what
    // the model wears must not depend on it.
    custom.ChangeMesh(BodyPartsType::Hair, MakePart({}, {"Head", "PhysicalHair1"}).get());
    EXPECT_FALSE(oldBone);
    EXPECT_FALSE(oldMesh);
    EXPECT_EQ(model->GetShapeCount(), 1);
    // The name is found again although the old bone was destroyed, so this is a new bone made for
    // the second part.
    EXPECT_TRUE(model->GetBone("PhysicalHair1"));
    EXPECT_FALSE(model->GetBone("PhysicalHair2"));

    for (int i = 0; i < 2; ++i) { // removing a part that isn't worn has no effect
        custom.ChangeMesh(BodyPartsType::Hair, nullptr);
        EXPECT_EQ(model->GetShapeCount(), 0);
        EXPECT_FALSE(model->GetBone("PhysicalHair1"));
        // The model's lookup could forget a bone whose scene object still exists, so the scene is
        // searched too.
        EXPECT_FALSE(FindBelow(object->GetTransform(), "PhysicalHair1"));
    }
}

// The actor has its own PhysicalHair0, which the hair also lists. Removing the hair must tell this
// bone from PhysicalHair1, which came with the hair.
TEST_F(HumanParts, RemoveTheirBonesFromACustomSkeleton) {
    engine::SceneObject& actor = engine::SceneObject::Create("Actor");
    engine::SceneObject::Create("Base", &actor.GetTransform());
    MakeBones(actor.GetTransform(), {"Root", "Head", "PhysicalHair0"});
    auto& body = actor.AddComponent<ModelObject>();
    body.Create(ModelType::Human, Bone::SegmentScaleCompensate);
    HumanCustom hair;
    hair.Init(body);
    const auto locks = MakePart({}, {"Head", "PhysicalHair0", "PhysicalHair1"});
    Ref<Transform> lock;
    // In the first round the reference is still empty. In the second it points to the bone of the
    // first round, which the repeated ChangeMesh must have destroyed.
    for (int i = 0; i < 2; ++i) {
        hair.ChangeMesh(BodyPartsType::Hair, locks.get());
        EXPECT_FALSE(lock);
        lock = body.GetBone("PhysicalHair1");
        ASSERT_TRUE(lock);
        // PhysicalHair1 is the third name in the list of the part, so it has index 2 in the mesh.
        EXPECT_EQ(body.GetShapeByBodyParts(BodyPartsType::Hair)->GetSkinnedMeshRenderer()->bones[2], lock);
    }
    hair.ChangeMesh(BodyPartsType::Hair, nullptr);
    EXPECT_FALSE(lock);
    EXPECT_FALSE(body.GetBone("PhysicalHair1"));
    // The hair used this bone as well, but it belongs to the actor and has to survive.
    EXPECT_TRUE(body.GetBone("PhysicalHair0"));
    // Runs a frame after the removal, so that an update still using the destroyed bone would show
    // here.
    engine.Advance(0.1f);

    hair.ChangeMesh(BodyPartsType::Max, locks.get()); // no such part
    EXPECT_EQ(body.GetShapeCount(), 0);
}

// A part may contain more than one mesh, and replacing the part must remove them together.
TEST_F(HumanParts, MayHaveSeveralMeshes) {
    const auto dress = MakePart({});
    Transform& group = dress->GetRoot().GetTransform().GetChild(0);
    // Copies the mesh object beside itself, so the dress has two meshes in the same group.
    engine::SceneObject::Instantiate(group.GetChild(0).GetObject(), &group);
    custom.ChangeMesh(BodyPartsType::Top, dress.get());
    EXPECT_EQ(model->GetShapeCount(), 2);
    // The new part has one mesh, so the count falls from 2 to 1. A count of 2 would mean that a
    // mesh of the dress was left behind.
    Wear(BodyPartsType::Top);
    EXPECT_EQ(model->GetShapeCount(), 1);
}

TEST_F(HumanParts, KeepRenderSettingsOfTheReplacedPart) {
    Wear(BodyPartsType::Top);
    // This refers to the mesh that is about to be replaced, so it must not be used after the next
    // Wear.
    engine::SkinnedMeshRenderer& before = GetMesh(BodyPartsType::Top);
    // The values differ from those of a new mesh, so finding them on the new one shows that they
    // were carried over.
    before.GetObject().SetLayer(14);
    before.castShadows = false;
    before.lightProbes = engine::LightProbeUse::Off;
    before.probeAnchor = object->GetTransform();
    before.sortingOrder = 3;
    before.SetEnabled(false);
    Wear(BodyPartsType::Top);
    const engine::SkinnedMeshRenderer& after = GetMesh(BodyPartsType::Top);
    EXPECT_EQ(after.GetObject().GetLayer(), 14);
    EXPECT_FALSE(after.castShadows);
    EXPECT_EQ(after.lightProbes, engine::LightProbeUse::Off);
    EXPECT_EQ(after.probeAnchor.Get(), &object->GetTransform());
    EXPECT_EQ(after.sortingOrder, 3);
    EXPECT_FALSE(after.IsEnabled());
    // No head was worn before, so there are no settings to take over. The new mesh must follow the
    // visibility of the model instead.
    model->SetVisible(false);
    Wear(BodyPartsType::Head);
    EXPECT_FALSE(GetMesh(BodyPartsType::Head).IsEnabled());
}

// Colours belong to the worn part: they are lost when it is replaced, and the skin colour spreads
// to several of them.
TEST_F(HumanParts, HaveSeparateColours) {
    EXPECT_EQ(custom.GetCheekColor(), kNoColor);
    custom.SetCheekColor(kRedPaint); // there is no face yet
    for (const BodyPartsType type : {BodyPartsType::Face, BodyPartsType::Top})
        Wear(type);
    // The colour set before the face existed wasn't kept for later.
    EXPECT_EQ(custom.GetCheekColor(), kNoColor);

    custom.SetCheekColor(kRedPaint);
    custom.SetLeftEyeColor(kRedPaint);
    EXPECT_EQ(custom.GetCheekColor(), kRedPaint);
    EXPECT_EQ(custom.GetNoseColor(), kNoColor);
    // The skin colour overwrites the red cheeks and also reaches the nose, the shy and pale
    // colours and place 1 of the top.
    custom.SetSkinColor(kGreenPaint);
    for (const Color color :
         {custom.GetSkinColor(), custom.GetCheekColor(), custom.GetNoseColor(), custom.GetShyColor(),
          custom.GetPaleColor(), custom.GetColorByIndex(BodyPartsType::Top, 1)})
        EXPECT_EQ(color, kGreenPaint);
    // The left eye colour is in place 2 of the face and isn't skin, so it stays red.
    EXPECT_EQ(custom.GetColorByIndex(BodyPartsType::Face, 2), kRedPaint);

    // Sub colour 0 is kept in place 2 and sub colour 2 in place 4, which is the index plus two.
    // The indexes 3 and -1 lead to place 0 instead.
    for (const auto& [sub, place] : {std::pair{0, 2}, {2, 4}, {3, 0}, {-1, 0}}) {
        // Clears the red of the previous round, which could otherwise hide a write to the wrong
        // place.
        custom.InitColors(BodyPartsType::Top);
        custom.SetSubColor(BodyPartsType::Top, sub, kRedPaint);
        EXPECT_EQ(custom.GetColorByIndex(BodyPartsType::Top, place), kRedPaint) << sub;
        EXPECT_EQ(custom.GetSubColor(BodyPartsType::Top, sub), kRedPaint);
    }
    // The last round left red in place 0. A newly worn top starts with the default colour there.
    Wear(BodyPartsType::Top);
    EXPECT_EQ(custom.GetColorByIndex(BodyPartsType::Top, 0), kNoColor);
}

// The helm takes the hair colour while no back hair is worn. With back hair the helm keeps the
// colour it had, here red, until the hair is removed and the colour is set again.
TEST_F(HumanParts, HelmUsesTheHairColour) {
    const auto getHelmColor = [this] { return custom.GetColorByIndex(BodyPartsType::Head, 1); };
    Wear(BodyPartsType::Head);
    custom.SetHeadHairColor(kRedPaint);
    EXPECT_EQ(getHelmColor(), kRedPaint);
    Wear(BodyPartsType::BackHair);
    custom.SetHeadHairColor(kGreenPaint);
    EXPECT_EQ(getHelmColor(), kRedPaint);
    custom.ChangeMesh(BodyPartsType::BackHair, nullptr);
    custom.SetHeadHairColor(kGreenPaint);
    EXPECT_EQ(getHelmColor(), kGreenPaint);
}

// Textures and decals are written to the property overrides of the mesh, where the test reads them
// by property name.
TEST_F(HumanParts, TakeTexturesAndDecals) {
    const auto picture = engine::Texture2D::GetWhite();
    custom.ChangeTexture(BodyPartsType::Face, picture); // there is no face yet
    Wear(BodyPartsType::Face);
    custom.ChangeTexture(BodyPartsType::Face, picture);
    custom.ChangeUtilityTexture(BodyPartsType::Face, MakePart({})); // the file contains no texture
    const auto get = [this](const char* name) {
        return GetMesh(BodyPartsType::Face).GetOverrides().GetVector(engine::GetPropertyId(name));
    };
    // Refers to the block of the mesh itself, so the checks below also see changes made after this
    // line.
    const engine::PropertyBlock& overrides = GetMesh(BodyPartsType::Face).GetOverrides();
    EXPECT_EQ(overrides.GetTexture(engine::GetPropertyId("_MainTex")), picture);
    EXPECT_FALSE(overrides.Find(engine::GetPropertyId("_UtilityTex")));

    custom.SetDecalPosition(BodyPartsType::Face, {1, 1}); // no texture was loaded for this part
    EXPECT_FALSE(overrides.Find(engine::GetPropertyId("_DecalPos0")));
    // Unlike the position, the matrix is written without a decal texture. The expected values fit
    // a rotation by 90 degrees with reciprocal scales: cos 90 = 0, -sin 90 / 2 = -0.5 and sin 90 /
    // 4 = 0.25.
    custom.SetDecalMatrix(BodyPartsType::Face, {90, 90}, {2, 4});
    const engine::Vector4 matrix = get("_DecalMat0");
    EXPECT_NEAR(matrix.x, 0, 1e-6f);
    EXPECT_NEAR(matrix.y, -0.5f, 1e-6f);
    EXPECT_NEAR(matrix.z, 0.25f, 1e-6f);
}

class HumanShape : public HumanParts {
protected:
    // Reads the x scale alone, because the shape tables of the test differ from 1 in x alone.
    float GetScale(const char* bone) {
        const Skeleton& skeleton = model->GetSkeleton();
        return skeleton.GetLocalScale(skeleton.GetBoneIndex(bone)).x;
    }
};

// The scale of a bone is the product of an age, a weight and a height factor. The tables give the
// factors at the ends of the range, and the values between are interpolated.
TEST_F(HumanShape, ScalesBonesByAgeWeightAndHeight) {
    HumanBoneCustomData data;
    // Rows belong to bones by their place in this list. Head has row 1, so the row of the absent
    // Tail must be skipped without shifting the others.
    data.boneNameTable = {"Tail", "Head"}; // the model has no tail
    for (auto [table, scale] : {std::pair{&data.youngScales, 0.5f},
                                {&data.adultScales, 2.f},
                                {&data.middleSmallScales, 0.8f},
                                {&data.middleTallScales, 1.2f},
                                {&data.middleThinScales, 0.9f},
                                {&data.middleFatScales, 1.4f},
                                {&data.youngSmallScales, 0.6f},
                                {&data.youngTallScales, 1.6f},
                                {&data.youngThinScales, 0.7f},
                                {&data.youngFatScales, 1.7f},
                                {&data.adultSmallScales, 0.4f},
                                {&data.adultTallScales, 3.f},
                                {&data.adultThinScales, 0.3f},
                                {&data.adultFatScales, 4.f}})
        table->assign(2, {scale, 1, 1});
    custom.SetShape(100, 0, 0); // without shape data, nothing is scaled
    EXPECT_EQ(GetScale("Head"), 1);
    custom.SetBoneData(data);
    struct Case {
        int age, weight, height;
        float scale;
    };
    // Age 50 is halfway from 1 to the adult 2, so 1.5. Weight 50 is halfway from 1 to 1.4, so 1.2.
    // Height -50 is halfway from 1 to 0.8, so 0.9. The weight and height tables are themselves
    // blended by age: at age 50 the fat factor is halfway from 1.4 to 4, so 2.7, and the last case
    // gives 1.5 * 2.7 = 4.05.
    for (const auto& [age, weight, height, scale] : {Case{0, 0, 0, 1},
                                                     {-100, 0, 0, 0.5f},
                                                     {50, 0, 0, 1.5f},
                                                     {0, 50, 0, 1.2f},
                                                     {0, -100, 0, 0.9f},
                                                     {0, 0, -50, 0.9f},
                                                     {0, 100, 100, 1.4f * 1.2f},
                                                     {-100, -100, 100, 0.5f * 0.7f * 1.6f},
                                                     {100, 100, -100, 2 * 4 * 0.4f},
                                                     {50, 100, 0, 1.5f * 2.7f}}) {
        custom.SetShape(age, weight, height);
        EXPECT_NEAR(GetScale("Head"), scale, 1e-5f) << age << ' ' << weight << ' ' << height;
    }
}

// Adjustment i uses the morphs 2i + 1 for positive and 2i + 2 for negative values. What can be set
// depends on which of them the mesh has.
TEST_F(HumanShape, AdjustmentsDependOnMorphsOfTheMesh) {
    HairModule& hair = custom.frontHairModule;
    hair.SetHairAdjust(0, 50); // there is no hair yet
    EXPECT_EQ(hair.GetHairAdjust(0), 0);
    EXPECT_FALSE(hair.IsValidHairAdjust(0));

    Wear(BodyPartsType::FrontHair, {"FrontHair_Cus_1", "FrontHair_Cus_2", "FrontHair_Cus_7", "FrontHair_Cus_HelmFit"});
    // A negative value goes to the second morph of the pair as a positive weight: -30 sets Cus_2
    // to 30 and leaves Cus_1 at 0. Reading the value restores the sign.
    hair.SetHairAdjust(0, -30);
    hair.SetHairAdjust(3, 100);
    hair.SetHairHelmFit(100);
    EXPECT_EQ(hair.GetHairAdjust(0), -30);
    EXPECT_EQ(GetWeight(BodyPartsType::FrontHair, "FrontHair_Cus_2"), 30);
    EXPECT_EQ(GetWeight(BodyPartsType::FrontHair, "FrontHair_Cus_1"), 0);
    EXPECT_EQ(GetWeight(BodyPartsType::FrontHair, "FrontHair_Cus_7"), 100);
    EXPECT_EQ(GetWeight(BodyPartsType::FrontHair, "FrontHair_Cus_HelmFit"), 100);
    // Index 3 has Cus_7 but not Cus_8, so it can't go below 0.
    const auto range = hair.GetHairAdjustRange(3);
    EXPECT_EQ(range.min, 0);
    EXPECT_EQ(range.max, 100);
    EXPECT_TRUE(hair.IsValidHairAdjust(3));
    // Index 1 would need Cus_3 or Cus_4, and the mesh has neither.
    EXPECT_FALSE(hair.IsValidHairAdjust(1));
}

TEST_F(HumanShape, FaceFollowsTheAge) {
    // Both morphs of the five pairs are present, so that negative and positive values can be
    // stored.
    Wear(BodyPartsType::Face, {"nose_size_s", "nose_size_b", "nose_posi_d", "nose_posi_u", "mouth_posi_d",
                               "mouth_posi_u", "eye_height_s", "eye_height_b", "eye_posi_d", "eye_posi_u"});
    const FaceModule& face = custom.faceModule;
    // The values are in the order of the array below. The second round starts from the first one's
    // values, so AgeAdjust must also bring the eye height size back from -20 to 0.
    for (const auto& [age, expected] :
         {std::pair{50, std::array{20, 0, -25, -20, 35}}, {-25, {-13, -13, -13, 0, -25}}}) {
        custom.SetAge(age);
        custom.AgeAdjust();
        EXPECT_EQ((std::array<int, 5>{face.GetNoseSize(), face.GetNosePosition(), face.GetMouthPosition(),
                                      face.GetEyeHeightSize(), face.GetEyeHeight()}),
                  expected);
    }
}

TEST_F(HumanShape, ExpressionsCanSetEveryFaceMorph) {
    // The position in this list is the number of the bit that controls the morph. A new bit needs
    // its entry at the same position.
    const std::vector<std::string> morphs = {"eyebrow_shape_1",
                                             "eyebrow_shape_2",
                                             "eye_posi_u",
                                             "eye_posi_f",
                                             "eye_width_b",
                                             "eye_height_b",
                                             "nose_posi_u",
                                             "nose_size_b",
                                             "nose_shape_1",
                                             "nose_shape_2",
                                             "nose_shape_3",
                                             "mouth_posi_u",
                                             "mouth_width_b",
                                             "",
                                             "",
                                             "",
                                             "eyebrow_cus",
                                             "eye_cus",
                                             "nose_cus",
                                             "mouth_cus"};
    Wear(BodyPartsType::Face, morphs);
    for (int bit = 0; bit < static_cast<int>(HumanFacialCustomBit::Max); ++bit) {
        custom.SetFaceMorphValue(static_cast<HumanFacialCustomBit>(bit), 40);
        for (int i = 0; i < static_cast<int>(morphs.size()); ++i) {
            // Just the morph of the current bit may change. If the entry of the bit is empty, the
            // others are still expected to stay at 0.
            const float expected = i == bit && !morphs[i].empty() ? 40 : 0;
            EXPECT_EQ(GetWeight(BodyPartsType::Face, morphs[i]), expected) << bit << ' ' << morphs[i];
        }
        // Clears the morph again, or the next round would find two weights set.
        custom.SetFaceMorphValue(static_cast<HumanFacialCustomBit>(bit), 0);
    }
}

} // namespace
} // namespace game
