namespace Game.Slots.Data;

/// <summary>
/// One extra bet above the ladder for players with many coins. Once used it stays on for a configured time; afterwards
/// it is on while it is offered anew and the coins last.
/// </summary>
public sealed class UltraBetManager
{
    /// <summary>Asks the machine to show the Ultra Bet's tip.</summary>
    public const string OnShowUltraBetTipMsg = "OnShowUltraBetTipMsg";

    public const string UltraBet_Key = "UltraBet";
    public const string UltraBetTime_Key = "UltraBetTime";

    // All that there have been. Machines keep what was played at them, and may be opened much later.
    private const string Known_Key = "UltraBets";

    /// <summary>The server's configuration knows the Ultra Bet.</summary>
    public bool IsCheckUltraBet;

    /// <summary>Too few coins at sign-up or when it was offered.</summary>
    public bool isCloseUltraBetOnSignUp;

    /// <summary>It is on in this run of the app.</summary>
    public bool session;

    public bool isShowUltraBetTip;
    public long ultraBet;

    internal UltraBetManager()
    {
        if (SlotServices.InGame) Stage.Current.Bus.Listen("ShowBetUpdateMsg", SetUltraBet);
    }

    public static UltraBetManager Instance => Services.UltraBet;

    /// <summary>The lowest level to which it is offered.</summary>
    public int openUltraBetLevelLimit { get; private set; }

    // So many of the highest normal bets must the player have before it is offered, and keep for it to stay.
    public float openUltraBetValue { get; private set; }
    public float closeUltraBetValue { get; private set; }

    /// <summary>How long it stays on after a use; in minutes, whatever the name says.</summary>
    public int closeUltraBetDays { get; private set; }

    /// <summary>The player's coins are divided by this to size it.</summary>
    public int minUltraBetValue { get; private set; }

    public long UltraBet => ultraBet;

    private bool IsOffered => IsCheckUltraBet && !isCloseUltraBetOnSignUp && session;

    private static SlotServices Services => SlotServices.Current;
    private static long Coins => Services.Player.coin;
    private static long HighestBet => Services.Bets.GetMaxBetForCurrentLevel();

    // The Winner Club's machines go further, and leave that of all others alone.
    private static long UsualHighestBet =>
        Services.Bets.currentBet[Services.Bets.GetMaxIndexAtlevel(Services.Player.lv, false)].bet;

    private static long Stored => Services.Store.GetLong(UltraBet_Key);

    public void OnSignUpResponse()
    {
        if (DictionaryUtil.GetDictionaryValue(Services.Config, "UltraBet") is not { } config) return;
        IsCheckUltraBet = true;
        openUltraBetLevelLimit = DictionaryUtil.GetIntByKey(config, "OpenUltraBetLevel");
        openUltraBetValue = DictionaryUtil.GetFloatByKey(config, "OpenUltraBetValue");
        closeUltraBetDays = DictionaryUtil.GetIntByKey(config, "CloseUltraBetDays");
        closeUltraBetValue = DictionaryUtil.GetFloatByKey(config, "CloseUltraBetValue");
        minUltraBetValue = DictionaryUtil.GetIntByKey(config, "MinUltraBetValue");

        Note(Stored);
        if (!CheckUltraBetTimeCondition()) Services.Store.DeleteKey(UltraBet_Key);
        if (CheckOpenUltraBet()) UseUltraBet();
        if (CheckUltraBetTimeCondition()) Offer(Math.Max(Stored, GetUltraBet()));
        isCloseUltraBetOnSignUp = CheckCloseUltraBetCondition();
        // The game may have ended before it could rise.
        SetUltraBet();
    }

    /// <summary>The ladder of a Winner Club's machine may go as far: there it is no step of its own.</summary>
    public bool IsOpenUltraBet() =>
        IsOffered && (ultraBet > HighestBet || Services.WinnerClub is not { IsWinnerClubMachine: true });

    /// <summary>One of other times is as good: a player keeps his until he chooses the present one.</summary>
    public bool CheckSpinIsUseUltraBet() => IsOpenUltraBet() && Services.Player.currentBetNumber is var bet
        && (bet == ultraBet || bet > HighestBet && Known().Contains(bet));

    /// <summary>Starts the time for which it stays on.</summary>
    public void UseUltraBet() => Services.Store.SetLong(UltraBetTime_Key, Services.NowMilliseconds);

    public bool CheckUltraBetTimeCondition() =>
        Services.NowMilliseconds < Services.Store.GetLong(UltraBetTime_Key) + closeUltraBetDays * 60_000L;

    public bool CheckOpenUltraBet() =>
        Services.Player.lv >= openUltraBetLevelLimit && Coins > (double)openUltraBetValue * HighestBet;
    public bool CheckUltraBetCoinsCondition() => (double)closeUltraBetValue * HighestBet > Coins;
    public bool CheckCloseUltraBetCondition() => !CheckUltraBetTimeCondition() && CheckUltraBetCoinsCondition();

    /// <summary>A share of the coins, on a half or whole step of its leading digit.</summary>
    public long GetUltraBet()
    {
        var share = minUltraBetValue == 0 ? 0 : Coins / minUltraBetValue;
        if (share < 10) return Math.Max(share, 0);
        long unit = 1;
        while (share / unit >= 10) unit *= 10;
        return share / unit * unit + (share / (unit / 10) % 10 < 6 ? unit / 2 : unit);
    }

    /// <summary>
    /// What a tap on its button leads to. The open machine may keep something for those of other times, and nothing else
    /// leads there. The highest below the present one comes before it, so that nobody has to look for it; those above it
    /// come last, since he has fewer coins now.
    /// </summary>
    public long Next()
    {
        List<long> bets = [.. Former().Where(static bet => bet > HighestBet && bet <= Coins && BetProgress.Keeps(bet))
            .OrderBy(bet => bet > ultraBet).ThenByDescending(static bet => bet)];
        bets.Insert(bets.Count > 0 && bets[0] < ultraBet ? 1 : 0, ultraBet);
        return bets[(bets.IndexOf(Services.Player.currentBetNumber) + 1) % bets.Count];
    }

    /// <summary>The Ultra Bets of other times.</summary>
    internal IEnumerable<long> Former() => Known().Where(bet => bet != ultraBet || !IsOffered);

    /// <summary>
    /// After a level-up: the Ultra Bet stays above the ladder. Who plays at it goes with it, though not in the middle
    /// of what he has won at the old one, nor when he has so few coins that it would be closed to him.
    /// </summary>
    public void SetUltraBet()
    {
        if (IsOffered && ultraBet <= UsualHighestBet) Services.WhenBetMayChange(Raise);
    }

    /// <summary>Offers it with a tip, once in a run of the app, and not to who plays at it already.</summary>
    public void OnShowUltraBetTip()
    {
        if (CheckUltraBetTimeCondition() || !CheckOpenUltraBet() || isShowUltraBetTip || GetUltraBet() == 0
            || CheckSpinIsUseUltraBet())
            return;
        Offer(GetUltraBet());
        isCloseUltraBetOnSignUp = CheckCloseUltraBetCondition();
        isShowUltraBetTip = true;
        if (SlotServices.InGame) Stage.Current.Bus.Send(OnShowUltraBetTipMsg);
    }

    private void Raise()
    {
        if (!IsOffered || ultraBet > UsualHighestBet) return;
        var (played, old) = (Services.Player.currentBetNumber == ultraBet, ultraBet);
        var bet = Math.Max(GetUltraBet(), Stored);
        Offer(Math.Max(bet, 10 * UsualHighestBet));
        if (!played) return;
        if (Coins >= ultraBet && !CheckUltraBetCoinsCondition()) Services.Bets.UtraBetting();
        else Services.Bets.FallTo(old);
    }

    // A bet of 0 would be taken without coins and divide wins by 0: it is never offered.
    private void Offer(long bet)
    {
        if (bet <= 0) return;
        ultraBet = bet = Math.Min(bet, BetConfig.Most);
        session = true;
        Services.Store.SetLong(UltraBet_Key, bet);
        Note(bet);
    }

    private static List<long> Known() => Services.Store.GetStringDecrypt(Known_Key) is { Length: > 0 } known
        ? Json.ToObject<List<long>>(known) ?? [] : [];

    private static void Note(long bet)
    {
        var known = Known();
        if (bet > 0 && !known.Contains(bet)) Services.Store.SetStringEncrypt(Known_Key, Json.Write(known.Append(bet)));
    }
}
