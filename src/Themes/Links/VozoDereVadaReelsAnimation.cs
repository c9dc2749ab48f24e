/*
 * Queues the flights that show how a collector or the last free spin pays.
 * PlayPostRunBeforeAnimation picks the sequence from the kind of machine data and its result; the
 * Add methods queue steps that play later in that order. totalCoins is the running sum on the
 * collector's text, so the flights have to be queued before the multiplier.
 */
namespace Themes.Links;

/// <summary>
/// Balls fly to the seal that collects them, which then multiplies; the last free spin pays all at once.
/// </summary>
public sealed class VozoDereVadaReelsAnimation : CollectingReelsAnimation
{
    /// <summary>The counter of the free spins.</summary>
    public Node? freespinTarget;

    long totalCoins;

    public VozoDereVadaReelsAnimation() => landingSound = "SmartSound1";

    public override void PlayPostRunBeforeAnimation()
    {
        totalCoins = 0;
        if (machineController.StoreJackpotWin().Count > 0) Sounds.PlayEffect("JackpotTrigger");
        switch (machineController.machineData)
        {
            // scoreballs is filled only after a collector has been found, so its reel and row are
            // valid here; an empty list of balls matches no case and queues nothing.
            case VozoDereVadaMachineData data
                when machineController.GetSymbolByIndexDict(data.scoreballs) is [_, ..] balls:
                var seal = machineController.Reels[data.reelIndexCollectBall].positionMap[data.indexCollectBall];
                foreach (var ball in balls) AddFlight(ball, seal, Coins(Credits(ball)));
                AddMultiplier(seal);
                break;
            case VozoDereVadaFreespinMachineData { newLock: >= 0 } free:
                AddCollect(free);
                break;
            case VozoDereVadaFreespinMachineData { awards.Count: > 0 } free:
                AddPayout(free);
                break;
        }
    }

    void AddCollect(VozoDereVadaFreespinMachineData free)
    {
        var seal = Machine.FixedCell(free.newLock);
        if (freespinTarget != null)
            Steps.Step(0.7f, () =>
            {
                Sounds.PlayEffect("vozo_left");
                Flights.Fly(seal.Node, freespinTarget, "TileStar:2b50:lagoon", "+3", State.RefreshFreespinTimes);
            });
        // The data already holds the new sum in totalAward, so an earlier collector that is
        // gathered here counts with oldTotalAward.
        foreach (var cell in free.moves.Select(number => Machine.FixedCell(number)))
            AddFlight(cell, seal, Worth(cell, free.oldTotalAward));
        AddMultiplier(seal);
        Steps.Step(0.7f);
    }

    void AddPayout(VozoDereVadaFreespinMachineData free)
    {
        Steps.Step(0.7f, OpenGathered);
        foreach (var cell in free.awards.Select(number => Machine.FixedCell(number)))
            Steps.Step(0.3f, () =>
            {
                // Must be worked out before Empty, which overwrites the symbol that Worth reads.
                var coins = Worth(cell, free.totalAward);
                Flights.Fly(cell, gatheredText!.Node, () =>
                {
                    Sounds.PlayEffect("vozo_hebin");
                    Gather(coins);
                });
                Empty(cell);
            });
        Steps.Step(1.5f, null, () => PlayGathered("out"));
    }

    /// <summary>
    /// The sum grows as the flights land: balls of 100 and 250 show 100, then 350, and a multiplier
    /// of 3 makes it 1050.
    /// </summary>
    void AddFlight(BaseSymbolElement from, BaseSymbolElement seal, long coins) => Steps.Step(0.8f, () =>
    {
        Sounds.PlayEffect("vozo_fly");
        Flights.Fly(from, seal.Node, () => ChangeCoinsText(seal, totalCoins += coins));
        if (Machine.IsGrid) Empty(from);
        else from.PlayAnimation("add");
    });

    void AddMultiplier(BaseSymbolElement seal)
    {
        var times = Machine.Info(seal.symbolValue)!.getIntValue(VozoDereVadaMachineData.Mscore, 0);
        // Times 1 would change nothing, and a symbol without a multiplier gives 0, which must not
        // wipe out the sum.
        if (times < 2) return;
        Steps.Step(1.5f, () =>
        {
            Sounds.PlayEffect("vozo_beishu");
            Flights.Fly(gatheredText!.Node, seal.Node, "TileStar:2b50:ruby", $"×{times}", () =>
                ChangeCoinsText(seal, totalCoins *= times));
        });
    }

    void ChangeCoinsText(BaseSymbolElement seal, long coins)
    {
        if (Machine.IsGrid) AnimatorOf(seal)?.Trigger("Hit");
        else seal.PlayAnimation("Hit");
        SetText(seal, coins > 0 ? Utilities.AbbreviateNumber(coins) : "");
    }

    /// <summary>
    /// On the grid a reel is a single cell, so its display index is the cell number and row 0 holds
    /// its symbol.
    /// </summary>
    void Empty(BaseSymbolElement cell)
    {
        var number = cell.ReelContronller.IndexOfDisplay;
        Machine.Release(number);
        Machine.Reels[number].positionMap[0].symbolValue =
            Machine.machineData.itemManager.getOneSpecialValue("IsEmpty");
    }

    long Worth(BaseSymbolElement cell, float collected) =>
        Coins(Machine.Info(cell.symbolValue)!.isLock ? collected : Credits(cell));
}
