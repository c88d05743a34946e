#include "app/GlobalData.h"
#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterManager.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "charcreate/CharacterCreateType.h"
#include "core/text/NgWord.h"
#include "data/player/SaveData.h"
#include "field/PlayedField.h"
#include "field/director/FieldSceneDirector.h"

#include <cstdlib>
#include <string>
#include <vector>

namespace game {
namespace {

using Mode = CharacterCreateMode;
using CharacterCreateNo = CharacterCreateMsgNo;

class CharacterCreation : public PlayedField {
protected:
    // Whichever there is: for a new player, or in the field.
    CharacterCreateMain* GetCreation() const {
        return main->characterCreate ? main->characterCreate.get()
               : main->field         ? main->field->sceneList.characterCreate.get()
                                     : nullptr;
    }
    bool IsOnPage(Mode mode) const {
        const CharacterCreateMain* const creation = GetCreation();
        return creation && creation->GetMode() == mode && creation->GetPage() && creation->GetPage()->IsControllable();
    }
    void GoOnTo(Mode mode) {
        for (int i = 0; i < 4000 && !IsOnPage(mode); ++i) {
            if (main->settingManagerInLoading)
                GoOnSetting(*driver);
            else if (CharacterCreateMain* const creation = GetCreation())
                GoOnCreating(*creation, *driver);
            else if (i % 20 == 0)
                driver->Tap(driver->FindText("同意する").value_or(engine::Vector2{640, 300}));
            driver->Skip(5);
        }
        driver->Skip(30);
        ASSERT_TRUE(IsOnPage(mode));
    }
    void TapMessage(std::int32_t number) { TapText(GetCreation()->message.GetMessage(number)); }
    void ChooseBlueHair() {
        TapMessage(CharacterCreateNo::CREATE_MSG_HAIR_COLOR);
        driver->Skip(40);
        TapAt(939, 315);
        driver->Skip(5);
    }
    void EnterName(const char* name) {
        const LegacyUICharacterCreateName& window = *GetCreation()->menuUI.nameWindow;
        window.inputView->ClearText();
        window.inputView->AddInputText(name);
        driver->Skip(5);
        GetCreation()->EnterAndSelectNameOK();
        TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_YES);
    }

    // What of a human is seen, apart from clothes.
    static std::vector<float> GetLook(const ModelObject& model) {
        const HumanCustom& custom = *model.humanModelCustom;
        std::vector<float> look{static_cast<float>(custom.GetAge()), static_cast<float>(custom.GetWeight()),
                                static_cast<float>(custom.GetHeight()),
                                static_cast<float>(custom.faceModule.GetNoseSize())};
        const auto add = [&](engine::Color c) { look.insert(look.end(), {c.r, c.g, c.b, c.a}); };
        for (std::int32_t i = 1; i <= 4; ++i) // the skin, each eye and the brows
            add(custom.GetColorByIndex(BodyPartsType::Face, i));
        add(custom.GetColorByIndex(BodyPartsType::Hair, 1));
        return look;
    }
    std::vector<float> GetLeaderLook() const { return GetLook(*main->field->leaderCharacter->modelObject); }

    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at.
    void Picture(const std::string& name) {
        if (const char* folder = std::getenv("BRIGHTMERE_PICTURES")) {
            EXPECT_TRUE(driver->Picture(std::string(folder) + "/" + name + ".png"));
        }
    }
};

TEST_F(CharacterCreation, GivesTheLookThatWasChosenForGood) {
    GoOnTo(Mode::Hair);
    const CharacterCreateModel& model = *GetCreation()->stage.editModel.baseModel;
    const std::int32_t hair = model.GetHair(CharacterCreateHairMode::Hair) == 2 ? 1 : 2;
    TapAt(hair == 2 ? 1196 : 1068, 186);
    driver->Skip(5);
    ASSERT_EQ(model.GetHair(CharacterCreateHairMode::Hair), hair);
    const std::int32_t hairId = model.GetHairParts(CharacterCreateHairMode::Hair)->mstId;
    GoOnTo(Mode::Detail);
    ChooseBlueHair();
    Picture("creation_details");

    // The server judges names by itself.
    GoOnTo(Mode::NameInput);
    NgWord::ngWordList.Unload();
    EnterName("idiot");
    TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_CREATE_FAILED_TITLE);
    TapMessage(CharacterCreateNo::CREATE_MSG_DECIDE);
    const std::vector<float> look = GetLook(GetCreation()->stage.editModel.presetModel->GetModelObject());
    EnterName("Lina");
    Wait([&] { return IsWalking() || (SkipCutscene(), false); });
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().humanAvatar.hairId, hairId);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, "Lina");

    Quit();
    Start();
    Walk();
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().humanAvatar.hairId, hairId);
    Picture("creation_village");
}

TEST_F(CharacterCreation, ChangesThePlayerAndThePartnerInTheField) {
    Walk();
    const auto countModels = [&] {
        return std::ranges::count_if(main->field->fieldContext.characterManager->characters,
                                     [](const auto& character) { return character->IsModelReady(); });
    };
    driver->Skip(300); // until all who are near have come
    const auto models = countModels();
    const std::string name = GlobalData::saveData->GetPlayer().name;
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, true, true);
    GoOnTo(Mode::Detail);
    ChooseBlueHair();
    GoOnTo(Mode::FinalConfirm);
    const std::vector<float> look = GetLook(GetCreation()->stage.editModel.presetModel->GetModelObject());
    Wait([&] {
        if (GetCreation())
            GoOnCreating(*GetCreation(), *driver);
        return IsWalking();
    });
    driver->Skip(300);
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(countModels(), models); // the villagers are back
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, name);

    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::PartnerRename, false, false);
    GoOnTo(Mode::NameInput);
    EnterName("Moss");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GlobalData::saveData->GetPartner().name, "Moss");
}

} // namespace
} // namespace game
