using System.Runtime.CompilerServices;

namespace Server.Events.Lotto;

/// <summary>Takes the stars and draws the cells; they are the player's then, and a claim pays each once.</summary>
public sealed class LottoEvent : LiveEvent<LottoRules, LottoState>
{
    private LottoEvent() : base("BrixaLotto") => Award(Key, AddStars);

    [ModuleInitializer]
    internal static void Register()
    {
        var lotto = new LottoEvent();
        FeatureTable.Add(lotto);
        Reasons.Set(lotto.Key, lotto.Claim);
    }

    protected override void Begin(Call call, LottoState state) => AddStars(call, state, Rules(call).FirstStars);

    /// <summary>Stars were paid for, so they outlast the board, and so does what they have won.</summary>
    protected override void OnRoundEnded(Call call, LottoState state, Round round)
    {
        Awards.Keep(call, Key, state.Score);
        var board = new LottoBoard(Shipped(call), state.Level);
        if (state.Won.Count > 0)
            Bonuses.Unpaid.Offer(call, state.Won.ConvertAll(cell => (object?)Prize(call, board, cell)),
                "Your prize from the star lotto");
    }

    protected override void OnSpin(Call call, LottoState state, Spin spin)
    {
        if (spin.LevelUps > 0) AddStars(call, state, spin.LevelUps * Rules(call).LevelStars);
    }

    /// <summary>A "Draw" or a "WinAll". While cells wait for their claim, it only names them again.</summary>
    protected override Dict? Receive(Call call, LottoState state)
    {
        var board = new LottoBoard(Config(call), state.Level);
        if (state.Won.Count == 0)
        {
            var pool = Enumerable.Range(0, LottoBoard.Cells).Where(cell => state.Back[cell] <= call.Now).ToList();
            state.Won = state.Draws + 1 >= board.DrawCount ? [LottoBoard.Centre]
                : call.Text("subType") == "WinAll" ? pool : CrateRandomRewardIndex(call, pool);
            state.Spend(board.DrawPoint * state.Won.Count);
        }
        AddStars(call, state, 0);
        return null;
    }

    /// <summary>A cell of the pool, by the weights for a pool of its size; none when they name none.</summary>
    private List<int> CrateRandomRewardIndex(Call call, List<int> pool)
    {
        var strip = DictionaryUtil.GetListValue(Config(call), "RandomStrip", $"{Math.Min(3, pool.Count)}")?
            .FindAll(entry => pool.Contains(DictionaryUtil.GetIntByKey(entry as Dict, "Value", -1)));
        return strip is { Count: > 0 } ? [DictionaryUtil.GetIntByKey(Rewards.Draw(call, strip), "Value")] : [];
    }

    private Amount Claim(Call call)
    {
        if (StateOf(call) is not { } state) return Amount.Nothing;
        var board = new LottoBoard(Config(call), state.Level);
        foreach (var cell in Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(call.Body, "rewardIndex") ?? []))
        {
            if (!state.Won.Remove(cell)) continue;
            Awards.Give(call, [Prize(call, board, cell)]);
            state.Back[cell] = call.Now + (long)(Rules(call).OutHours * 3_600_000);
            state.Draws = Math.Min(state.Draws + 1, board.DrawCount - 1);
            state.Cleared |= board.Jackpot(cell) == LottoBoard.Grand;
        }
        // The board stays until all that was won on it is paid.
        if (state is { Cleared: true, Won.Count: 0 })
            (state.Level, state.Draws, state.Back, state.Cleared) = (state.Level + 1, 0, new LottoState().Back, false);
        AddStars(call, state, 0);
        return Amount.Nothing;
    }

    private static Dict Prize(Call call, LottoBoard board, int cell) => board.Jackpot(cell) == null ? board.Reward(cell)
        : Awards.Of("Coins", board.JackpotCoins(cell, call.World.Products.DefaultCoins(call, "Shop_0_99")));

    private void AddStars(Call call, LottoState state, double stars)
    {
        state.Score += stars;
        ActivityRecords.Set(call, Key, 0, RoundAt(call)!.Value.End, new()
        {
            ["currentLevel"] = (long)state.Level, ["drawScore"] = (long)state.Score, ["drawCount"] = (long)state.Draws,
            ["wonList"] = state.Won.ConvertAll(static cell => (object?)(long)cell),
            ["outPoolList"] = new Dict(state.Back.Index().Where(cell => cell.Item > call.Now)
                .Select(static cell => KeyValuePair.Create($"{cell.Index}", (object?)cell.Item))),
        });
    }
}
