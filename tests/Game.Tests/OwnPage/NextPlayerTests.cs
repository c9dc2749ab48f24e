using Game.Account;

namespace Game.Tests.OwnPage;

/// <summary>
/// An account's last day may come while the game is open. Who plays on begins as after a restart: nothing that the
/// server chose for the old account counts for the new one.
/// </summary>
public sealed class NextPlayerTests
{
    [Fact]
    public void Who_begins_anew_is_welcomed() => PlayedGame.Run(Seat.Newcomer with { Greeted = true }, static game =>
    {
        var uid = game.Uid;
        game.CloseDialogs();
        game.GoToLobby();
        game.Click("TopBar/Right/BtnMenu");
        game.Click("Menu/BtnSetting");
        game.Meet("AppleSettingDialog");
        game.Click("AppleSettingDialog/ContentPanel/BtnDelete");
        game.Click("DeleteUIDSureLeaveDialog/ContentPanel/BtnDelete");
        game.Type("DeleteUIDSureDialog/ContentPanel/InputField", uid);
        game.Click("DeleteUIDSureDialog/ContentPanel/BtnDelete");
        game.Click("DeleteUIDFinalConfirmationDialog/ContentPanel/BtnDelete");
        game.EnterLobby();
        game.Find("DeleteUIDPleaseNotedDialog");
        game.Skip(8);
        game.Click("DeleteUIDPleaseNotedDialog/ContentPanel/BtnCancel");
        game.EnterLobby();
        Assert.NotEqual(uid, AccountManager.Instance.uid);
        game.Met.Clear();
        game.CloseDialogs();
        Assert.Contains("WelcomeDialog", game.Met);
        Assert.Equal(70, UserProfile.Instance.gems);
    });
}
