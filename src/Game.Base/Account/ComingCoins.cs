namespace Game.Account;

/// <summary>Coins that the server has booked, and that the player still has to see come.</summary>
public sealed class ComingCoins
{
    public static ComingCoins Current => Stage.Current.Service(static () => new ComingCoins());

    /// <summary>Tells of coins that the balance had when this game began, and that only now are known of.</summary>
    public static Action<long> TellLate { get; set; } = static _ => { };

    /// <summary>
    /// Coins of level-ups and quests that the server has booked and the game still has to show. No record of the
    /// player's counts them.
    /// </summary>
    public long UnpaidCoins { get; set; }

    /// <summary>Those of them that the small note pays when it closes.</summary>
    public long HeldCoins { get => Math.Min(field, UnpaidCoins); set; }

    /// <summary>Those of them that a quest's dialog pays.</summary>
    public long PrizeCoins { get => Math.Min(field, UnpaidCoins); set; }

    /// <summary>
    /// Coins that the balance has, but not yet the one on the screen, whoever paid them. Those of a machine's wins and
    /// of purchases are told in other ways.
    /// </summary>
    public long WonCoins { get; set; }

    /// <summary>
    /// What a machine has booked and the player hasn't seen yet, from the booking until each piece is shown: no text
    /// tells it before, whatever else comes in. Below 0, a dialog has counted what is booked when it closes.
    /// </summary>
    public long ComingWin { get; set; }

    /// <summary>If the game ends now, the next one tells of so many coins.</summary>
    public long UntoldCoins => UnpaidCoins + WonCoins;

    /// <summary>Nobody is left who would hand them over: the lobby tells of them.</summary>
    public static void TellLater(long coins)
    {
        if (QMCross.IsEnterLobby) TellLate(coins);
        else BalanceOutbox.Instance.NoteUnpaid(BalanceOutbox.Instance.Unpaid + coins);
    }

    /// <summary>Another player signs in.</summary>
    public void ForgetUntold() => UnpaidCoins = HeldCoins = PrizeCoins = WonCoins = ComingWin = 0;

    /// <summary>A level-up is shown, or nobody is left to show it. Later calls pay nothing.</summary>
    /// <param name="fly">Coins fly to the balance, which counts when they land.</param>
    public void PayUnpaid(bool fly = false) => Pay(UnpaidCoins - HeldCoins - PrizeCoins, fly);

    /// <inheritdoc cref="PayUnpaid"/>
    public void PayHeld(bool fly = false)
    {
        var coins = HeldCoins;
        HeldCoins = 0;
        Pay(coins, fly);
    }

    /// <summary>
    /// The prize is collected, or its dialog can't come. Who leaves a machine meets it in the lobby.
    /// </summary>
    /// <param name="most">Less than all when another prize's dialog comes next.</param>
    public void PayPrizes(long most = long.MaxValue)
    {
        var coins = Math.Min(PrizeCoins, most);
        PrizeCoins -= coins;
        Pay(coins);
    }

    void Pay(long coins, bool fly = false)
    {
        if (coins <= 0) return;
        UnpaidCoins -= coins;
        if (fly)
        {
            UserProfile.Instance.IncreaseBalanceLocal(coins);
            WonCoins += coins;
        }
        else UserProfile.Instance.IncreaseBalanceLocalAndSendMessage(coins);
    }
}
