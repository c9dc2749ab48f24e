using System.Runtime.CompilerServices;

namespace Server.Events.Lotto;

/// <summary>Takes stars for the cells that the client has drawn, and pays them from its own board.</summary>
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

    /// <summary>Stars were paid for, so they outlast the board.</summary>
    protected override void OnRoundEnded(Call call, LottoState state, Round round) =>
        Awards.Keep(call, Key, state.Score);

    protected override void OnSpin(Call call, LottoState state, Spin spin)
    {
        if (spin.LevelUps > 0) AddStars(call, state, spin.LevelUps * Rules(call).LevelStars);
    }

    private Amount Claim(Call call)
    {
        var state = Playing(call);
        var (board, coins) = (new Game.Shop.LottoBoard(Config(call), state.Level), 0L);
        var cells = Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(call.Body, "rewardIndex") ?? []);
        foreach (var cell in cells)
        {
            // Clocks may differ by a few seconds.
            if (cell < 0 || cell >= state.Back.Count || state.Back[cell] > call.Now + 5000)
                throw new Refusal("This prize is taken");
            state.Spend(board.DrawPoint);
            state.Back[cell] = call.Now + (long)(Rules(call).OutHours * 3_600_000);
            state.Draws = Math.Min(state.Draws + 1, board.DrawCount - 1);
            if (board.Jackpot(cell) == null) Awards.Give(call, [board.Reward(cell)]);
            else coins += board.JackpotCoins(cell, call.World.Products.DefaultCoins(call, "Shop_0_99"));
        }
        if (cells.Exists(cell => board.Jackpot(cell) == Game.Shop.LottoBoard.Grand))
            (state.Level, state.Draws, state.Back) = (state.Level + 1, 0, new LottoState().Back);
        AddStars(call, state, 0);
        return new(coins);
    }

    private void AddStars(Call call, LottoState state, double stars)
    {
        state.Score += stars;
        ActivityRecords.Set(call, Key, 0, RoundAt(call)!.Value.End, new()
        {
            ["currentLevel"] = (long)state.Level, ["drawScore"] = (long)state.Score, ["drawCount"] = (long)state.Draws,
            ["outPoolList"] = new Dict(state.Back.Index().Where(cell => cell.Item > call.Now)
                .Select(static cell => KeyValuePair.Create($"{cell.Index}", (object?)cell.Item))),
        });
    }
}
