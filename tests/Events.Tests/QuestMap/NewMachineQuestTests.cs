using Events.QuestMap;
using Game.Slots.Data;

namespace Events.Tests.QuestMap;

public sealed class NewMachineQuestTests
{
    /// <summary>The machine that comes with its event isn't in the lobby yet, whatever the player's level.</summary>
    [Theory]
    [InlineData(28)]
    [InlineData(40)]
    [InlineData(44)]
    public void No_stop_is_a_machine_that_the_lobby_doesnt_have(int seed) => PlayedGame.Run(
        Seat.Seasoned with { Level = 85, Events = ["QuestMap"], Seed = seed }, static _ =>
        Assert.Empty(QuestGameManager.Instance.mNodeTaskMachineList.SelectMany(static level => level)
            .Except(DataConfigManager.GetInstance().slotOrderMachineConfigs.Select(static machine => machine.name))));
}
