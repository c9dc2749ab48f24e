/*
 * Reveals the award's vs in order, whichever items are tapped: the base class runs the turns, the
 * items left closed then show what remains of the table, and last the jackpot j is presented with
 * the win.
 */
using Game.Slots.Bonus;
using Game.Slots.Data;

namespace Game.Slots.Kit;

/// <summary>The pick of <see cref="JackpotBonusData"/>: the first jackpot that shows often enough is won.</summary>
public class JackpotBonusGame : PickBoardGame
{
    /// <summary>By jackpot, the grand one first.</summary>
    public List<string> names = ["GRAND", "MAJOR", "MINOR", "MINI"], pictures = ["1f451", "1f48e", "1f3c6", "2b50"];

    protected JackpotBonusAward Award => (JackpotBonusAward)GetBonusGameAward()!;

    protected override List<PickPrize> Prizes() => Award.vs.ConvertAll(Prize);

    protected override List<PickPrize> Missed()
    {
        var left = Data.NeedTable(JackpotBonusData.Table)?.weightDatas.Select(static entry => entry.value).ToList()
            ?? [];
        // Takes out one entry for each prize shown: a table of 0, 0, 1 leaves 0, 1 after a single
        // 0.
        foreach (var shown in Award.vs) left.Remove(shown);
        var mixed = left.ToArray();
        // Seeded by the place of the last pick, so the same entries and last item give the same
        // order.
        new Random(Picked[^1].Node.SiblingIndex).Shuffle(mixed);
        return [.. mixed.Select(Prize)];
    }

    protected override void OnPicked(PickItem item, int index, Action next)
    {
        // The last pick holds next back for a second, so the winning items are marked before the
        // closed ones open.
        if (index < Award.vs.Count - 1) base.OnPicked(item, index, next);
        else this.After(1, () =>
        {
            foreach (var same in Picked.FindAll(other => other.Prize == item.Prize)) same.PlayAnimation("win");
            next();
        });
    }

    protected override void OnAllPicked()
    {
        if (machineController.onJackpotProcess is OnJackpotProcess jackpots)
            jackpots.ShowJackpot(Award.j, WinCoins, OnGameEnd, CountsAlong(WinCoins));
        else OnJackpotProcess.OpenJackpotFormExtend(this, WinCoins, OnGameEnd, Award.j);
    }

    PickPrize Prize(int jackpot) =>
        new(names.ElementAtOrDefault(jackpot) ?? "", pictures.ElementAtOrDefault(jackpot) ?? "");
}
