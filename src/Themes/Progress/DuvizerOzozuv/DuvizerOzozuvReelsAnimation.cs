/*
 * Plays the diamond collection after a run, releases further wilds as the reels start, and shows
 * the jackpots after the awards. Collect gives each taken diamond to its reel item and waits for
 * all flights of a reel before SetWild. Steps that must wait for one another are joined by counted
 * callbacks from Shows.AfterAll or by the done callback of StepUntil. The machine data supplies
 * what was taken, held and won.
 */
namespace Themes.Progress.DuvizerOzozuv;

/// <summary>Diamonds fly to their reel's cushions, and each jackpot of a spin gets one dialog.</summary>
public sealed class DuvizerOzozuvReelsAnimation : ReelsAnimation
{
    public CommonFsmMove mCommonBezierPathFly = null!;
    public List<DuvizerOzozuvReelItem> mReelItems = [];

    readonly ActionSequence mPostAward = new();
    long playAwardbet;

    DuvizerOzozuvMachineData Data => (DuvizerOzozuvMachineData)machineController.machineData;

    public override void OnBetChanged()
    {
        if (machineController == null) return;
        // Lines may be lit again only at the bet they were last played for, which
        // PlayAwardSymbolAnimation keeps in playAwardbet; at another bet they would show a win
        // that is not its own.
        var won = awardLines.Count > 0 && playAwardbet == UserProfile.Instance.currentBetNumber;
        Spotlight(won);
        if (won)
        {
            PlayAwardSymbolAnimation();
        }
        else
        {
            StopAllSymbolAnimation();
            EnableAllSymbol();
        }
        foreach (var item in mReelItems)
            item.OnInit(machineController, Data.GetDiamonds(item.reelIndex), Data.GetLastPop(item.reelIndex));
    }

    /// <summary>All lines at once.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        if (awardLines.Count == 0) return;
        playAwardbet = UserProfile.Instance.currentBetNumber;
        if (State.triggerFeature) AudioEntity.Instance.PlayBonusTriggerEffect();
        PauseAllSymbolAnimation();
        PlayLineAnimation();
        DisableAllUnAwardSymbol();
    }

    public override void PlayPostRunBeforeAnimation()
    {
        if (Data.Taken.Count == 0) return;
        // On the first bonus the sequence waits until every reel has called back. Otherwise
        // Collect gets a step of length 0 and an empty callback, so the flights do not hold up
        // what follows.
        if (Data.IsFirstBonus()) postRunAnimationAction.StepUntil(Collect);
        else postRunAnimationAction.Step(0, () => Collect(() => { }));
    }

    /// <param name="callBack">When the last of the held reels has its wild.</param>
    public void OnReelsStartRun(Action callBack)
    {
        // Fly also calls back when a reel has no diamond to spend, so the count for callBack still
        // completes.
        var held = mReelItems.FindAll(item => Data.IsBonus(item.reelIndex));
        var one = Shows.AfterAll(held.Count, callBack);
        foreach (var item in held) item.Fly(one);
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        mPostAward.RemoveAll();
        var won = Data.awardResult.GetJackpotAwardPayLine().GroupBy(line => line.jackpotIndex).ToList();
        if (won.Count > 0) mPostAward.Step(1);
        // One dialog for each jackpot index, one after the other. Three lines of the same jackpot
        // with v 10 and a bet weight of 5 open it once, with 50 coins and a count of 3.
        foreach (var lines in won)
            mPostAward.StepUntil(done => Get<DuvizerOzozuvOnJackpotProcess>()!.OpenJackpotDialog(lines.Key,
                lines.Count(), (long)Math.Round(lines.First().v * Data.GetBetWeight()), done));
        // Added after the dialogs and even without them, as this step ends the process.
        mPostAward.Step(0, null, process.OnGameEnd);
        mPostAward.Play();
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            Data.itemManager.getSymbolInfo(last.symbolValue)?.Mutipler is 5 or 10 ? "Blink510" : "Blink123");

    protected override void Gone() => mPostAward.Kill();

    void Collect(Action done)
    {
        var reels = Data.Taken.GroupBy(taken => taken.Reel).ToList();
        var one = Shows.AfterAll(reels.Count, done);
        Shows.Sound("Fly");
        foreach (var diamonds in reels)
        {
            var item = mReelItems[diamonds.Key];
            var landed = Shows.AfterAll(diamonds.Count(), () => item.SetWild(one));
            foreach (var (reel, row, diamond) in diamonds)
            {
                // Add must come before GetFlyTarget, which goes by the length of the list. With
                // one diamond held, two new ones fly to cushions 1 and 2.
                item.Add(diamond);
                mCommonBezierPathFly.Fly(machineController.CellAt(reel, row)!.Node, item.GetFlyTarget()!.Node, landed,
                    machineController.PictureOf(diamond));
            }
        }
    }
}
