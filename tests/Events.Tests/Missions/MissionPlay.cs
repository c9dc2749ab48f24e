/*
 * Extension methods on PlayedGame give the mission stories their shared moves: opening a tab,
 * answering a dialog, buying, editing the present daily mission and reading the balance. Changes
 * to a mission go to the player's server record, while checks compare that record with the client.
 * Then builds on Accept, and BuyAt on Then, so each of these returns after the awaited dialog has
 * gone or the success dialog is on top.
 */
using Events.Missions;
using Events.Missions.Daily;
using Game.Account;
using Game.Data;

namespace Events.Tests.Missions;

/// <summary>What the missions' stories do alike.</summary>
static class MissionPlay
{
    public const string Window = nameof(MissionMainPanelDialog);

    public static void OpenTab(this PlayedGame game, string tab)
    {
        // With a dialog already open the button isn't pressed, so the missions window must be
        // among what is open or coming.
        if (game.Dialogs.Count == 0) game.Click("MissionButton");
        game.Meet(Window);
        // A tab button that isn't interactable is skipped, so asking for such a tab does no harm.
        if (game.Find("Ledge/" + tab).Get<Engine.Controls.Button>()!.Interactable) game.Click("Ledge/" + tab);
        game.Wait(1);
    }

    /// <summary>Waits for a dialog, and presses its button.</summary>
    public static void Accept(this PlayedGame game, string dialog)
    {
        var met = game.Meet(dialog);
        game.Click(dialog + "/ContentPanel/BtnAccept");
        game.Until(() => !game.Dialogs.Contains(met));
    }

    /// <summary>Waits for a dialog without leaving the window below it.</summary>
    public static void Then(this PlayedGame game, string dialog)
    {
        game.Until(() => game.Dialogs.Any(open => open.Node.Name == dialog));
        game.Accept(dialog);
    }

    /// <summary>The next spin that counts at all completes the present daily mission.</summary>
    public static void NearlyFinishMission(this PlayedGame game) =>
        game.ChangeMission(static task => task["currentx"] = DictionaryUtil.GetLongByKey(task, "targetx") - 1);

    /// <summary>
    /// The change runs on the server's record of the mission, found by the client's present token,
    /// so a mission must exist.
    /// </summary>
    public static void ChangeMission(this PlayedGame game, Action<Dict> change)
    {
        var id = DailyMissionManager.Instance.GetCurrentMission()!.token;
        game.Server.Setup.Change(game.Uid, call =>
            change(DictionaryUtil.GetDictionaryValue(call.Player.Part("tasks"), "DailyMission", id)!));
    }

    public static void BuyAt(this PlayedGame game, string button)
    {
        game.Click(button);
        game.Then("LocalStoreDialog");
        // It ends with the success dialog still on top; the caller has to deal with it.
        game.Until(() => game.Dialogs is [.., var top] && top.Node.Name.Contains("Success"));
    }

    /// <summary>
    /// Reading the balance is also a check, as it fails when server and client differ in coins or
    /// gems.
    /// </summary>
    public static (long Coins, long Gems) Booked(this PlayedGame game)
    {
        var player = game.Server.Setup.Read(game.Uid);
        Assert.Equal((player.Coins, player.Gems), (UserProfile.Instance.coin, UserProfile.Instance.gems));
        return (player.Coins, player.Gems);
    }
}
