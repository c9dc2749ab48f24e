namespace Game.Lobby;

/// <summary>The strip of favourite machines.</summary>
public sealed class FavouriteCardScrollItem : LoopCardScrollItem
{
    public static bool ShowCondition() => LobbyModelCardManager.Instance.GetLevelLimit();
}
