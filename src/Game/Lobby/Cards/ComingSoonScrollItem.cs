namespace Game.Lobby;

/// <summary>Says that more machines will come.</summary>
public sealed class ComingSoonScrollItem : LoopCardScrollItem
{
    public override bool IsTall => false;
}
