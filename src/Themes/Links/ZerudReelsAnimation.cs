/*
 * Queues the show after a free spin: chips fly to the rack, a grand jackpot is announced, the rack
 * drops to what is left, and chips with credits fly to the total. The counting is already done in
 * the machine data by then, so the steps only retrace it.
 */
namespace Themes.Links;

/// <summary>After each free spin its chips fly into the rack, and then one by one to the win.</summary>
public sealed class ZerudReelsAnimation : CollectingReelsAnimation
{
    public TokenRack? symbolCollect;

    VivizEvivMachineData Data => (VivizEvivMachineData)machineController.machineData;

    public void ChangeSymbolCount(int count) => symbolCollect?.Show(count);

    public ZerudReelsAnimation() => landingSound = "Chip_Blink";

    public override void PlayPostRunBeforeAnimation()
    {
        if (!State.currentIsFreespin || Machine.IsGrid || Data.Chips.ns.Count == 0) return;
        // A key is reel times 1000 plus row. Reels go upwards and rows downwards: 1000, 1002, 2001
        // become 1002, 1000, 2001.
        var chips = Data.Chips.ns.Select(LinkPostGameAward.Number).OrderBy(key => key / 1000)
            .ThenByDescending(key => key)
            .Select(key => machineController.Reels[key / 1000].positionMap[key % 1000]).ToList();
        var grand = Data.awardResult.GetJackpotWinAwardPayLine(0);
        // A won jackpot has already been taken off CollectCount, so it is added back for the
        // landing: with 16 needed and 18 gathered, the rack shows 18 first and 2 after the
        // jackpot.
        var count = Data.Chips.CollectCount + (grand == null ? 0 : Data.GrandCount);
        Steps.Step(0.5f);
        Steps.Step(1.4f, () =>
        {
            Sounds.PlayEffect("ChipFly");
            foreach (var chip in chips)
                Flights.Fly(chip, symbolCollect!.Node, () =>
                {
                    ChangeSymbolCount(count);
                    Sounds.PlayEffect("ChipFly_End");
                });
        });
        // The later steps wait until the jackpot calls done.
        if (grand != null)
            Steps.StepUntil(done => Get<OnJackpotProcess>()!.ShowJackpot(0, Coins(grand.v), () => done()));
        Steps.Step(0, () =>
        {
            ChangeSymbolCount(Data.Chips.CollectCount);
            OpenGathered();
        });
        // Chips without credits count for the rack but have nothing to add to the win.
        foreach (var chip in chips.Where(chip => Credits(chip) > 0))
            Steps.Step(1, () =>
            {
                Sounds.PlayEffect("Lightning");
                chip.PlayAnimation(AnimationState.SmartEffect);
                Flights.Fly(chip, gatheredText!.Node, () => Gather(Coins(Credits(chip))));
            });
        Steps.Step(0, () => PlayGathered("out"));
    }
}
