/*
 * Supplies StoryTest with a table of dialogs to open and a scripted session to play. An entry may
 * carry its own parameters, its own way to open and its own way to leave. Play then drives the
 * game through the back key, a request that gets lost and a notice from the server, changing the
 * server's state between the steps, and ends in the lobby.
 */
using Game.Data;
using Game.Dialogs;
using Game.Lobby;
using Spare.Tools;

namespace Game.Tests.Dialogs;

/// <summary>What the game itself has to say: consent, maintenance, a lost network, and the plain notices.</summary>
public sealed class NoticesStory : StoryTest
{
    /// <summary>
    /// Play expects GDPR1Dialog among the dialogs met, hence a newcomer from a country where the
    /// GDPR applies.
    /// </summary>
    protected override Seat Seat => Seat.Newcomer with { Region = "DE" };

    /// <summary>
    /// Entries with Open do by hand what a name and parameters can't, such as wiring the button of
    /// ErrorDialog to close it or giving PlayedOutDialog its texts.
    /// </summary>
    protected override IEnumerable<Opening> Dialogs =>
    [
        new("ActivityDialog", "OpenGift",
            "{'TitleText': 'A GIFT', 'ContentText': 'The house thanks you for playing.', 'ActionText': 'THANKS'}"),
        new("NormalSettlementDialog", Para: "{'ButtonAction': {'Type': 'AddCoin', 'Para': {'Count': 750000}}}")
        {
            // The server has promised no such coins.
            Leave = game => game.Dialogs[^1].ForceClose(),
        },
        new("NormalActivityDialog") { Open = game =>
            game.Receive("OpenDialog", "{'DialogName': 'NormalActivityDialog'}") },
        new("ErrorDialog")
        {
            Open = _ => DialogManager.Open<ErrorDialog>(null,
                dialog => dialog.ActionButton.Clicked.Add(() => dialog.Close())),
        },
        new("TroubleDialog")
        {
            Open = _ => DialogManager.Open<TroubleDialog>(null,
                dialog => dialog.Show(new("NO ROOM LEFT", "Your game can’t be saved.\nPlease free some space.",
                    "TRY AGAIN", () => { }))),
        },
        new("PlayedOutDialog")
        {
            Open = _ => DialogManager.Open<PlayedOutDialog>(null,
                dialog => dialog.Show("MATRYOSHKA MARKET", 123_456_789_000)),
        },
        new("AsyncLoadAssetBundleDialog"), new("CommonAssetBundleDialog"), new("DiskFullDialog"), new("GDPR2Dialog"),
        new("GDPR3Dialog"), new("GiftExpiredDialog"), new("TimeIsUpDialog"),
        new("InputFailedDialog"), new("ItemAddDialog"), new("LoadingBeforeDialog"), new("NetWorkDialog"),
        new("NoAddressDialog", "SendEmail"), new("OOPSDialog"),
        new("TestRewardDialog"),
        new("WaitingDailog") { Open = _ => GameDialogManager.Instance!.openWaitDialog(AutoQuit: true, DisplayTime: 3) },
    ];

    protected override void Play(PlayedGame game)
    {
        Assert.Contains("GDPR1Dialog", game.Met);
        game.Do("OpenFakeDialog");
        game.Back();
        game.Meet("AndroidBackConfirmDialog");
        game.CloseDialogs();

        // Each request is lost while this is set, so the one sent next fails and brings up
        // OOPSTDialog.
        game.Server.Faults = _ => Server.Fault.LoseRequest;
        new CrossDayRequest().Send();
        game.Meet("OOPSTDialog");
        game.Errors.Expect("CrossDayRequest");
        // Lifted before the notice is posted, since a server whose requests are lost could not
        // deliver it.
        game.Server.Faults = null;
        game.Server.Notice = new Dict { ["title"] = "WE’LL BE BACK",
            ["content"] = "The casino is closed for an hour." };
        game.Meet("UserNoticeDialog");
        // Withdrawn before the game goes on, so the server has no notice left to give on the way
        // into the lobby.
        game.Server.Notice = null;
        game.CloseDialogs();
        game.EnterLobby();
    }
}
