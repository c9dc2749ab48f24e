using Game.Slots.Runtime;
using Game.Lobby;

namespace Events.Tests.Missions;

/// <summary>
/// GO is tapped in the midst of free spins, which are played first. Then the player chooses another machine.
/// </summary>
public sealed class LastChoiceTests
{
    [Fact]
    public void After_free_spins_the_player_gets_to_the_machine_that_he_chose_last() =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 40, Events = ["DailyMission", "MissionPass", "DiamondChallenge", "DailyMissionChallenge"],
        }, static game =>
    {
        const string Panel = "MissionPanelInMachine/Panel/";
        game.Enter();
        game.SpinUntil(() => SlotController.Current!.machineGameState is { IsInFreeSpin: true, leftFreespinTime: > 5 }
            && game.Dialogs.Count == 0);
        if (!game.Shows(Panel + "Diamond")) game.Click(Panel + "BtnTurn");
        var chosen = "";
        foreach (var slot in new[] { 1, 3 })
        {
            game.Click(Panel + "Diamond");
            game.Meet("MissionMainPanelDialog");
            chosen = game.Text($"Tasks/{slot}/Machine");
            game.Click($"Tasks/{slot}/BtnGo");
            game.CloseDialogs();
        }
        game.Until(() =>
        {
            game.Answer();
            return game.Scene is not ("OrchardRiot" or "Loading");
        }, 120);
        Assert.Equal(chosen, MachineArt.Of(game.Scene).Title.Replace('\n', ' ').ToUpperInvariant());
    });
}
