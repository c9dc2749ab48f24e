namespace Events.Snakes;

/// <summary>The booster that takes the snakes off the board while it runs.</summary>
public sealed class SnakeLadderGameSnakeRemoveBoosterBuffPanel : IndieGameBuffPanel1
{
    public override string GetBuffKey() => SnakeLadderGameManager.SnakeRemover;
    public override void OnBuff_StatusA(BuffItem item) => Stage.Bus.Send(SnakesMsg.Snakes, false);
    public override void OnBuff_StatusB(BuffItem item) => Stage.Bus.Send(SnakesMsg.Snakes, true);
}
