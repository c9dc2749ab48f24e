namespace Events.Bingo;

/// <summary>Offers the boosters to a player who has no ball.</summary>
public sealed class BingoGameBuffButton : Component
{
    protected override void Created() =>
        MonoFun.FindButtonAndSetOnClick(Node, "", static () => BingoGameManager.Instance.CheckNoBingoBall());
}
