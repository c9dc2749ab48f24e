namespace Events.TopWinner;

/// <summary>Lets its text climb slowly to the prize pool, from where the last one has stopped.</summary>
public sealed class TopWinnerPot : Component
{
    const float Seconds = 90;

    protected override void Started()
    {
        var (counter, room) = (Node.GetOrAdd<IncreaseText>(), TopWinnerData.Instance);
        counter.SetTo(room.GetDisplayCoins(), 0);
        counter.onUpdated = shown => room.topWinnerDisplayCoins = shown;
        Listen(TopWinnerData.PoolMsg, Roll);
        Roll();
        void Roll() => counter.SetTo(room.topWinnerCoins, Seconds);
    }
}
