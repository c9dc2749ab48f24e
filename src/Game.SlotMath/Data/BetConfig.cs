namespace Game.Slots.Data;

/// <summary>One step of a bet ladder, and the player level that unlocks it.</summary>
public readonly record struct BetItem(long bet, int limitLV);

/// <summary>The bet ladders. The running machine's is in use; its choosable steps follow the player's level.</summary>
public sealed class BetConfig
{
    /// <summary>The server books no higher one: that would climb levels for minutes.</summary>
    public const long Most = 100_000_000_000;

    public readonly Dictionary<string, List<BetItem>> betInfos = [];
    public readonly List<BetItem> baseBet = [];
    public List<BetItem> currentBet;

    /// <summary>How many steps up to the highest unlocked one can be chosen; below 1 for all.</summary>
    public readonly int maxRange;

    internal BetConfig()
    {
        var bets = DictionaryUtil.GetDictionaryValue(SlotServices.Current.Config, "Bets");
        foreach (var step in DictionaryUtil.GetListValue(bets, "Base") ?? [])
            baseBet.Add(new BetItem(DictionaryUtil.GetLongValue(step as Dict, 1000L, "bet"),
                DictionaryUtil.GetIntValue(step as Dict, 1, "limitLV")));
        if (baseBet.Count == 0) baseBet.Add(new BetItem(1000, 1));
        maxRange = DictionaryUtil.GetIntValue(bets, -1, "maxRange");
        foreach (var (name, steps) in bets ?? [])
            if (name.StartsWith("B_", StringComparison.Ordinal) && steps is List<object?> { Count: > 0 } list)
                betInfos[name] = ReadLadder(list);
        currentBet = baseBet;
    }

    private static SlotServices Services => SlotServices.Current;
    private static SlotPlayer Player => Services.Player;
    private static bool InWinnerClub => Services.WinnerClub?.IsWinnerClubMachine ?? false;

    private static bool AtUltraBet => Services.UltraBet.CheckSpinIsUseUltraBet();

    // From a lower one of other times it goes up to the present one.
    private static bool AtTop => AtUltraBet && Player.currentBetNumber >= Services.UltraBet.ultraBet;

    public static BetConfig GetInstance() => Services.Bets;

    /// <summary>
    /// Takes a machine's ladder into use (the base ladder for an unknown name) and moves the player's bet onto its
    /// nearest step.
    /// </summary>
    public void SetMachineBet(string? betName)
    {
        currentBet = betName is not (null or "" or "base") && betInfos.TryGetValue(betName, out var ladder)
            ? ladder : baseBet;
        if (!AtUltraBet) Player.currentBetNumber = Nearest(Player.currentBetNumber, InWinnerClub);
    }

    /// <summary>The step that comes nearest to a bet, of those that can be chosen on a machine.</summary>
    /// <param name="bet">Any amount.</param>
    /// <param name="club">The machine is entered as one of the winner club's.</param>
    public long Nearest(long bet, bool club) =>
        currentBet[LowestIndex(club)..(GetMaxIndexAtlevel(Player.lv, club) + 1)]
            .MinBy(step => Math.Abs(step.bet - bet)).bet;

    /// <summary>The last step that the level unlocks; the last of all when it unlocks none.</summary>
    public int GetMaxIndexAtlevel(int lv, bool isWinnerClubMachine)
    {
        var index = currentBet.FindLastIndex(s => s.limitLV <= lv);
        if (index < 0) index = currentBet.Count - 1;
        return isWinnerClubMachine
            ? Math.Clamp(index + (Services.WinnerClub?.betUpOffet ?? 0), 0, currentBet.Count - 1) : index;
    }

    public int GetMaxIndexForCurrentLevel() => GetMaxIndexAtlevel(Player.lv, InWinnerClub);
    public long MaximumBettingAtlevel(int lv) => currentBet[GetMaxIndexAtlevel(lv, InWinnerClub)].bet;

    /// <summary>The highest bet that the player may choose.</summary>
    public long GetMaxBetForCurrentLevel() => MaximumBettingAtlevel(Player.lv);

    /// <summary>The lowest step that can be chosen.</summary>
    public int GetMiniIndexAtCurretLv() => LowestIndex(InWinnerClub);

    /// <summary>The lowest and the highest bet on a machine that is entered so.</summary>
    /// <param name="club">As one of the winner club's.</param>
    public (long Least, long Most) Range(bool club) =>
        (currentBet[LowestIndex(club)].bet, currentBet[GetMaxIndexAtlevel(Player.lv, club)].bet);

    /// <param name="bet">Any amount.</param>
    /// <param name="straight">False: the highest step up to the bet, or the first. True: the lowest step from the bet
    /// on, or the last.</param>
    public int GetLevelDataByBet(long bet, bool straight)
    {
        if (!straight) return Math.Max(0, currentBet.FindLastIndex(s => s.bet <= bet));
        var index = currentBet.FindIndex(s => s.bet >= bet);
        return index < 0 ? currentBet.Count - 1 : index;
    }

    public int GetCurrentBetIndex() =>
        AtUltraBet ? GetMaxIndexForCurrentLevel() : GetLevelDataByBet(Player.currentBetNumber, false);

    public bool CanFall() =>
        Services.MayChangeBet && (AtUltraBet || GetCurrentBetIndex() > GetMiniIndexAtCurretLv());
    public bool CanRise() => Services.MayChangeBet
        && !AtTop && (Services.UltraBet.IsOpenUltraBet() || GetCurrentBetIndex() < GetMaxIndexForCurrentLevel());

    /// <summary>
    /// One step down, from the Ultra Bet to the highest step. False when the bet is already the lowest.
    /// </summary>
    public bool PrevBetting()
    {
        var target = AtUltraBet ? GetMaxIndexForCurrentLevel() : GetLevelDataByBet(Player.currentBetNumber, true) - 1;
        return (AtUltraBet || target >= GetMiniIndexAtCurretLv()) && SetBet(currentBet[target].bet);
    }

    /// <summary>
    /// One step up, from the highest step to the Ultra Bet when it is open. True only for a step within the ladder.
    /// </summary>
    /// <param name="maxBetCallback">Hears whether the bet is now at the top; nothing when it can't rise.</param>
    public bool NextBetting(Action<bool>? maxBetCallback)
    {
        if (AtTop)
        {
            maxBetCallback?.Invoke(true);
            return false;
        }
        var index = GetLevelDataByBet(Player.currentBetNumber, false);
        var max = GetMaxIndexForCurrentLevel();
        if (index >= max)
        {
            if (!Services.UltraBet.IsOpenUltraBet()) return false;
            maxBetCallback?.Invoke(true);
            UtraBetting();
            return false;
        }
        maxBetCallback?.Invoke(index + 1 == max);
        return SetBet(currentBet[index + 1].bet);
    }

    public bool UtraBetting() => UtraBetting(Services.UltraBet.ultraBet);
    public bool UtraBetting(long bet) => Player.currentBetNumber == bet || SetBet(bet);
    public bool MaximumBetting() => SetBet(currentBet[GetMaxIndexForCurrentLevel()].bet);

    /// <summary>
    /// Raises the bet so far; false when it is as high already, or the player's level doesn't allow it.
    /// </summary>
    public bool RaiseBet(long least) =>
        Player.currentBetNumber < least && least <= GetMaxBetForCurrentLevel() && SetBet(least);

    /// <summary>The highest step up to that bet which the player may choose, or the lowest of all.</summary>
    public bool FallTo(long bet) => SetBet(Open.FindLast(step => step <= bet) is > 0 and var step ? step : GetMinBet());

    /// <summary>
    /// The highest bet that the level opens on the base ladder, whatever the machine and without the winner club's
    /// steps, or one some steps below it.
    /// </summary>
    public long GetUsualMaxBet(int below = 0) =>
        baseBet[Math.Max(0, baseBet.FindLastIndex(static s => s.limitLV <= Player.lv) - below)].bet;

    /// <summary>What a player can keep up who may bet so much: prizes and limits are measured by it.</summary>
    public static long Usual(long highest) => Math.Max(1, highest / 5);

    /// <summary>That many steps below the highest unlocked one, or the first.</summary>
    public long MaxSubBetForCurrentLevel(int subCount) =>
        currentBet[Math.Clamp(GetMaxIndexForCurrentLevel() - subCount, 0, currentBet.Count - 1)].bet;

    /// <summary>The base ladder's last bet, whatever the level.</summary>
    public long GetNormalMaxBet() => baseBet[^1].bet;

    /// <summary>The steps that the player may choose, from the lowest on.</summary>
    public List<long> Open =>
        [.. currentBet[GetMiniIndexAtCurretLv()..(GetMaxIndexForCurrentLevel() + 1)].Select(static step => step.bet)];

    /// <summary>The lowest bet that the player may choose.</summary>
    public long GetMinBet() => currentBet[GetMiniIndexAtCurretLv()].bet;

    private int LowestIndex(bool club)
    {
        var top = GetMaxIndexAtlevel(Player.lv, false);
        return Math.Max(0, club ? top - (Services.WinnerClub?.betDownOffet ?? 0) : maxRange < 1
            ? 0 : top - maxRange + 1);
    }

    // Every bet that the player chooses comes through here.
    private static bool SetBet(long bet)
    {
        if (!Services.MayChangeBet) return false;
        Player.currentBetNumber = bet;
        Services.SetMainMachineBet();
        return true;
    }

    // A step takes the unlock level of the first base step that is at least as high.
    private List<BetItem> ReadLadder(List<object?> steps)
    {
        var ladder = new List<BetItem>();
        var at = 0;
        foreach (var step in steps)
        {
            var bet = Utilities.CastValueLong(step, 1000);
            while (at < baseBet.Count - 1 && baseBet[at].bet < bet) at++;
            ladder.Add(new BetItem(bet, baseBet[at].limitLV));
        }
        return ladder;
    }
}
