using Game.Slots.Runtime;
using Game.Lobby;

namespace Events.Tests.Missions;

/// <summary>
/// GO is tapped in the midst of free spins, which are played first. Then the player chooses another machine.
/// </summary>
public sealed class LastChoiceTests
{
    /// <param name="last">The row of his last choice; that of the second seed is the machine he is in.</param>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(5, 2)]
    public void After_free_spins_the_player_gets_to_the_machine_that_he_chose_last(int seed, int last) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 40, Seed = seed,
            Events = ["DailyMission", "MissionPass", "DiamondChallenge", "DailyMissionChallenge"],
        }, game =>
    {
        const string Panel = "MissionPanelInMachine/Panel/";
        game.Enter();
        game.SpinUntil(() => SlotController.Current!.machineGameState is { IsInFreeSpin: true, leftFreespinTime: > 5 }
            && game.Dialogs.Count == 0);
        if (!game.Shows(Panel + "Diamond")) game.Click(Panel + "BtnTurn");
        var chosen = "";
        foreach (var slot in new[] { 1, last })
        {
            game.Click(Panel + "Diamond");
            game.Meet("MissionMainPanelDialog");
            chosen = game.Text($"Tasks/{slot}/Machine");
            game.Click($"Tasks/{slot}/BtnGo");
            game.CloseDialogs();
        }
        game.Within(120, () =>
        {
            game.Answer();
            return game.Scene is not ("OrchardRiot" or "Loading");
        });
        Assert.Equal(chosen, MachineArt.Of(game.Scene).Title.Replace('\n', ' ').ToUpperInvariant());
    });
}
