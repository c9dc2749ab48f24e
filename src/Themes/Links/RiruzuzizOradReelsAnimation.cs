/*
 * Queues what is shown after a spin in which the lightnings collect. PlayPostRunBeforeAnimation
 * lines up the steps: the cash symbols play, AddCollection strikes each lightning and flies its
 * coins to the gathered text, and a dialog then counts the sum. The steps run later than the code
 * that queues them, so mBonusWin, which they share, is reset, raised and read inside steps and
 * callbacks. Worth prices a lightning for both Standing and the flights, so the two agree.
 */
using Engine.Animation;

namespace Themes.Links;

/// <summary>The lightnings strike the dynamo one by one, and a dialog tells what it has gathered.</summary>
public sealed class RiruzuzizOradReelsAnimation : CollectingReelsAnimation
{
    public Animator? mTopPanel;

    /// <summary>
    /// Coins that have landed in the present collection; zeroed by the first step of AddCollection,
    /// raised by each landing, and read by the dialog.
    /// </summary>
    long mBonusWin;

    /// <summary>What the lightnings on the screen are worth together.</summary>
    public long Standing => machineController.GetSymbolByIndexDict(Data.mLights).Sum(Worth);

    RiruzuzizOradMachineData Data => (RiruzuzizOradMachineData)machineController.machineData;

    public RiruzuzizOradReelsAnimation() => landingSound = "Blink2";

    public override void PlayPostRunBeforeAnimation()
    {
        if (State.currentIsRespin)
            Steps.Step(0.3f, null, () =>
                Stage.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, Data.awardProcess.lfht + 1));
        if (!Data.Collects) return;
        var cash = machineController.GetSymbolByIndexDict(Data.mCashs);
        Steps.Step(0, () => cash.ForEach(cell => cell.PlayAnimation(AnimationState.WinLowCoins)));
        AddCollection(Steps);
        // The sequence waits here until the dialog reports its end through done, so the cash
        // symbols keep playing behind it and stop only in the next step.
        Steps.StepUntil(done => MachineDialogs.Open(machineController, nameof(CashShotDialog), this, dialog =>
        {
            Sounds.PlayEffect("cashShot");
            MachineDialogs.CloseAfter(dialog, 5);
            if (dialog is not CashShotDialog shot) return;
            // The lines, and what respins bring at their end, are counted after it.
            var all = (long)State.onceSpinWinCoins;
            // With 1000 won in all and 600 of it gathered, the dialog counts the 600 and leaves
            // 400 for after. mBonusWin is read when the dialog opens; read while queuing, it would
            // still hold the value from before this collection.
            shot.Counting = left => State.CountAlong(left, after: all - mBonusWin, untold: all);
            shot.SetWinCoin(mBonusWin, false);
        }, () => done()));
        Steps.Step(0, () => cash.ForEach(cell => cell.StopAnimation()));
    }

    /// <summary>Columns from the left, each from its top.</summary>
    public void AddCollection(ActionSequence steps, Action<long>? landed = null)
    {
        // The reset is a step and not a plain statement, so that it happens when the collection
        // begins and not while it is being queued.
        steps.Step(1.5f, () =>
        {
            mBonusWin = 0;
            mTopPanel?.Trigger("fire");
            Sounds.PlayEffect("light");
        });
        // The top cell has the greatest sum of yIndex and IndexOfDisplay, hence the descending
        // order within a column.
        var lights = machineController.GetSymbolByIndexDict(Data.mLights).OrderBy(cell => cell.ReelContronller.xIndex)
            .ThenByDescending(cell => cell.ReelContronller.yIndex + cell.IndexOfDisplay);
        foreach (var light in lights)
        {
            var symbol = Machine.Info(light.symbolValue)!;
            // Priced once while queuing, so the jackpot dialog, the flight and the landed callback
            // all use the same number.
            var coins = Worth(light);
            steps.Step(0, () => Strike(light));
            // A jackpot's dialog has to end before its coins fly, because the flight is the next
            // step in the queue.
            if (symbol.isJackpot)
                steps.StepUntil(done => Get<OnJackpotProcess>()!.ShowJackpot(symbol.jackpotIndex, coins, () => done()));
            steps.Step(1, () =>
            {
                Sounds.PlayEffect("Fly");
                Flights.Fly(light, gatheredText!.Node, () =>
                {
                    AddCoinsForDispay(coins);
                    landed?.Invoke(coins);
                });
            });
        }
        steps.Step(1, null, () => mTopPanel?.Trigger("rest"));
    }

    /// <summary>What the dynamo has gathered isn't shown again as lines.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        // Has to come before the base call, which then plays only the lines that are left. A line
        // without a name stays unless it is a jackpot.
        awardLines.RemoveAll(line => line.IsJackpot() || line.name?.Contains("B01", StringComparison.Ordinal) == true);
        base.PlayAwardSymbolAnimation();
    }

    /// <summary>The magnet's plate hangs there only with what it has gathered.</summary>
    public override void CheckSetReelsRunRespin() => gatheredText?.Node.Parent!.ActiveSelf = false;

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        Sounds.PlaySmartSoundEffect(result.soundIndex,
            Machine.Info(last.symbolValue) is { isLock: true } ? "Blink2" : "Blink1");

    /// <summary>
    /// A jackpot symbol is worth its jackpot and any other its credits, and either amount goes
    /// through Coins.
    /// </summary>
    long Worth(BaseSymbolElement light) => Coins(Machine.Info(light.symbolValue) is { isJackpot: true } symbol
        ? Data.GetJackpotAwardWithCoins(symbol.jackpotIndex)
        : Credits(light));

    void Strike(BaseSymbolElement light)
    {
        Sounds.PlayEffect("Blink2");
        if (Machine.IsGrid) AnimatorOf(Machine.FixedCell(light.ReelContronller.IndexOfDisplay))?.Trigger("Hit");
        else light.PlayAnimation("add");
    }

    /// <summary>
    /// The first landing puts the text at 0, so that it doesn't start from an earlier collection's
    /// sum. Landings of 500 and 300 then set it to 500 and to 800.
    /// </summary>
    void AddCoinsForDispay(long coins)
    {
        gatheredText?.Node.Parent!.ActiveSelf = true;
        if (mBonusWin == 0) gatheredText?.SetTo(0, 0);
        gatheredText?.SetTo(mBonusWin += coins, 0.4f);
    }
}
