/*
 * These tests drive the account migration menu without its online service: they pass results and
 * dialog requests to the menu state directly and tap the texts that appear. The fixture first lets
 * a login attempt end, then creates the state. Since the driver doesn't update this state, the
 * helpers do so after each frame and each tap. Callbacks add their names to one string, which
 * shows which of them ran and in what order.
 */
#include "Pictures.h"
#include "core/const/msgno/CommonMsgNo.h"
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
    // The 20 frames give a menu or dialog that has just been opened time to appear. The update
    // after the tap lets the state handle it, so a test can check the outcome immediately.
    void TapText(const Label& text) {
        Frames(20);
        ASSERT_TRUE(FindText(text)) << text.Describe();
        driver->Tap(*FindText(text));
        state->Update();
    }

    Authenticate authenticate;
    // Optional, so that a test can destroy the state early and look at what remains on the screen.
    std::optional<TorvaneAuthAccountMigrationMenuState> state{std::in_place, authenticate,
                                                              GlobalData::messageResource->commonMessage};
    std::string answers;
    // The callback keeps only the pointer, so the text must outlive it, as string literals do.
    TorvaneAuthDialogCallback Note(const char* answer) {
        return [this, answer] { answers += answer; };
    }
};

TEST_F(AccountMigrationMenu, StaysOpenUntilAMethodSucceeds) {
    EXPECT_FALSE(state->IsActive());
    state->OnMigrationResult(Method::Register, true);
    EXPECT_TRUE(state->IsActive());
    Frames(20);
    TakePicture(*driver, "migration");
    // The FAQ leaves the menu open, whereas the login entry closes it.
    TapText(CommonMsgNo::TORVANE_ACCOUNT_MSG_FAQ);
    EXPECT_TRUE(state->IsActive());
    TapText(CommonMsgNo::TORVANE_ACCOUNT_MSG_LOGIN);
    EXPECT_FALSE(state->IsActive());
    state->OnMigrationResult(Method::Revise, false);
    Frames(20);
    EXPECT_TRUE(FindText(CommonMsgNo::TORVANE_ACCOUNT_MSG_CHANGE_MAIL_ADDRESS_FAILED_ALERT_CONTENT));
}

TEST_F(AccountMigrationMenu, ShowsDialogsRequestedByTheService) {
    state->OpenOKDialog("Failed\nErrorCode = 123", Note("ok"));
    Frames(20);
    // The dialog doesn't show the service's raw text. The number after "ErrorCode = " is put into
    // a localized message instead.
    EXPECT_TRUE(FindText(GetText(CommonMsgNo::TORVANE_ACCOUNT_MSG_AUTH_MIGRATION_FAILED_ALERT_CONTENT, 123)));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(answers, "ok");
    Frames(20);
    EXPECT_FALSE(state->IsActive());

    // The second dialog is opened inside the callback of the first. Closing the first must not
    // close the new one or make the state inactive.
    state->OpenYESNODialog("どちら？", Note("yes"), [&] {
        answers += "no";
        state->OpenYESNODialog(" アカウント（Passcode）を上書きして良いか", Note("yes"), Note("no"));
    });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_TRUE(state->IsActive());
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_EQ(answers, "oknoyes");
    Frames(20);
    state.reset();
    driver->Frames(1);
    EXPECT_FALSE(FindText(CommonMsgNo::COMMON_MSG_ALERT_YES));
}

} // namespace
} // namespace game
