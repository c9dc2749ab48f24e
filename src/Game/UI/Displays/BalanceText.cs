namespace Game.UI.Displays;

/// <summary>Shows the coins that others announce: more of them roll up, fewer show at once.</summary>
public class BalanceText : Component
{
    public const string SetMsg = UserProfile.CoinsShownMsg, AddMsg = "AddCoinsForDispay",
        GoAlongMsg = "BalanceGoesAlong";

    bool _goesAlong;
    long _held;

    /// <summary>The last balance told; −1 before the first.</summary>
    public long lastBalance { get; private set; } = -1;

    protected override void Created()
    {
        Listen<long>(SetMsg, SetBalanceNumber);
        Listen<long>(AddMsg, AddBalanceNumber);
        Listen<long, bool>(GoAlongMsg, GoAlong);
    }

    public void SetBalanceNumber(long toCoins)
    {
        if (_goesAlong || toCoins == lastBalance || Get<IncreaseText>() is not { } number) return;
        if (lastBalance < toCoins) number.SetTo(toCoins, FlyAnimation.CountingTime);
        // A bet that is placed while coins land doesn't cut their counting short.
        else if (FlyAnimation.UnderWay) number.Follow(toCoins, goesOn: false);
        else number.SetTo(toCoins, 0);
        lastBalance = toCoins;
    }

    /// <summary>
    /// Goes up with the number of a dialog that counts a win, whatever others tell meanwhile. What has been shown
    /// before stays.
    /// </summary>
    /// <param name="goesOn">The dialog's number doesn't stand yet.</param>
    public void GoAlong(long coins, bool goesOn)
    {
        if (Get<IncreaseText>() is not { } number) return;
        lastBalance = Math.Max(coins, number.display);
        // Coins that something else has brought meanwhile, such as a new level, roll in too.
        var held = UserProfile.Instance.coin;
        number.Follow(lastBalance, goesOn, catchesUp: !_goesAlong || held > _held);
        (_goesAlong, _held) = (goesOn, held);
    }

    public void AddBalanceNumber(long addCoins) => SetBalanceNumber(Math.Max(lastBalance, 0) + addCoins);
}

/// <summary>
/// Counters of a screen that opens over others: they show at once what the player has, and roll only from there.
/// </summary>
public static class Balances
{
    const float ShowSeconds = 2;

    public static void ShowNow(Node screen)
    {
        foreach (var coins in screen.GetAllBelow<BalanceText>())
            coins.Get<IncreaseText>()?.SetTo(UserProfile.Instance.shownCoin, 0);
        foreach (var gems in screen.GetAllBelow<GemsText>())
            gems.Node.Get<IncreaseText>("Text")?.SetTo(UserProfile.Instance.gems, 0);
    }

    /// <summary>Shows off what the player has: it rolls up from nothing.</summary>
    public static void RollUp(Node screen)
    {
        foreach (var coins in screen.GetAllBelow<BalanceText>())
        {
            coins.SetBalanceNumber(UserProfile.Instance.shownCoin);
            coins.Get<IncreaseText>()?.SetTo(coins.lastBalance, ShowSeconds);
        }
        foreach (var gems in screen.GetAllBelow<GemsText>())
        {
            gems.SetNumber(UserProfile.Instance.gems);
            gems.Node.Get<IncreaseText>("Text")?.SetTo(gems.lastGems, ShowSeconds);
        }
    }
}
