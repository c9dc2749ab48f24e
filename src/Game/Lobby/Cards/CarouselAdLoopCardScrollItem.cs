namespace Game.Lobby;

/// <summary>The banners of one position.</summary>
public sealed class CarouselAdLoopCardScrollItem(int position) : LoopCardScrollItem
{
    public int nPostion => position;
}
