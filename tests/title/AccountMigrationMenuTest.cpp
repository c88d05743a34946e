#include "Pictures.h"
#include "core/util/Language.h"
#include "data/text/FieldMessageResource.h"
#include "net/auth/Authenticate.h"
#include "title/TorvaneAuthAccountMigrationMenuState.h"
#include "ui/panel/PanelFixture.h"

#include <string>

namespace game {
namespace {

class AccountMigrationMenu : public LoadedPanelFixture {
protected:
    using Method = TorvaneAuthAccountMigrationAuthMethodType;

    AccountMigrationMenu() {
        authenticate.Initialize(*GlobalData::gameConfigData, Language::Japanese);
        authenticate.Login(); // fails quickly, as there is no service
        for (int frame = 0; frame < 10'000 && !authenticate.IsLoginDone(); ++frame)
            driver->Frames(1);
        EXPECT_TRUE(authenticate.IsLoginDone());
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver->Frames(1);
            state->Update();
        }
    }
    void TapText(const std::string& text) {
        Frames(20);
        ASSERT_TRUE(driver->FindText(text)) << text;
        driver->Tap(*driver->FindText(text));
        state->Update();
    }

    Authenticate authenticate;
    std::optional<TorvaneAuthAccountMigrationMenuState> state{std::in_place, authenticate,
                                                              GlobalData::messageResource->commonMessage};
    std::string answers;
    TorvaneAuthDialogCallback Note(const char* answer) {
        return [this, answer] { answers += answer; };
    }
};

TEST_F(AccountMigrationMenu, OffersTheWaysUntilOneIsTaken) {
    EXPECT_FALSE(state->IsActive());
    state->OnMigrationResult(Method::Register, true);
    EXPECT_TRUE(state->IsActive());
    Frames(20);
    TakePicture(*driver, "migration");
    TapText("ヘルプ");
    EXPECT_TRUE(state->IsActive());
    TapText("ログイン");
    EXPECT_FALSE(state->IsActive());
    state->OnMigrationResult(Method::Revise, false);
    Frames(20);
    EXPECT_TRUE(driver->FindText("メールアドレスを変更できませんでした。"));
}

TEST_F(AccountMigrationMenu, AsksWhatTheServiceWantsToKnow) {
    state->OpenOKDialog("Failed\nErrorCode = 123", Note("ok"));
    Frames(20);
    EXPECT_TRUE(driver->FindText("アカウントの引き継ぎに失敗しました。（123）"));
    TapText("OK");
    EXPECT_EQ(answers, "ok");
    Frames(20);
    EXPECT_FALSE(state->IsActive());

    state->OpenYESNODialog("どちら？", Note("yes"), [&] {
        answers += "no";
        state->OpenYESNODialog(" アカウント（Passcode）を上書きして良いか", Note("yes"), Note("no"));
    });
    TapText("いいえ");
    EXPECT_TRUE(state->IsActive());
    TapText("はい");
    EXPECT_EQ(answers, "oknoyes");
    Frames(20);
    state.reset();
    driver->Frames(1);
    EXPECT_FALSE(driver->FindText("はい"));
}

} // namespace
} // namespace game
