namespace Game.UI.Displays;

/// <summary>Shows the coins that others announce: more of them roll up, fewer show at once.</summary>
public class BalanceText : Component
{
    public const string SetMsg = "OnBlanceChangeForDisPlay", AddMsg = "AddCoinsForDispay";

    /// <summary>The last balance told; −1 before the first.</summary>
    public long lastBalance { get; private set; } = -1;

    protected override void Created()
    {
        Listen<long>(SetMsg, SetBalanceNumber);
        Listen<long>(AddMsg, AddBalanceNumber);
    }

    public void SetBalanceNumber(long toCoins)
    {
        if (toCoins == lastBalance || Get<IncreaseText>() is not { } number) return;
        number.SetTo(toCoins, lastBalance < toCoins ? FlyAnimation.CountingTime : 0);
        lastBalance = toCoins;
    }

    public void AddBalanceNumber(long addCoins) => SetBalanceNumber(Math.Max(lastBalance, 0) + addCoins);
}

/// <summary>
/// Counters of a screen that opens over others: they show at once what the player has, and roll only from there.
/// </summary>
public static class Balances
{
    public static void ShowNow(Node screen)
    {
        foreach (var coins in screen.GetAllBelow<BalanceText>())
            coins.Get<IncreaseText>()?.SetTo(UserProfile.Instance.coin, 0);
        foreach (var gems in screen.GetAllBelow<GemsText>())
            gems.Node.Get<IncreaseText>("Text")?.SetTo(UserProfile.Instance.gems, 0);
    }

    /// <summary>Shows off what the player has: it rolls up from nothing.</summary>
    public static void RollUp(Node screen)
    {
        foreach (var coins in screen.GetAllBelow<BalanceText>()) coins.SetBalanceNumber(UserProfile.Instance.coin);
        foreach (var gems in screen.GetAllBelow<GemsText>()) gems.SetNumber(UserProfile.Instance.gems);
    }
}
