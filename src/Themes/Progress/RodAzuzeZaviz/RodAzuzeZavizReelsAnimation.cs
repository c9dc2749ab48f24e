/*
 * Shows what the machine data has already decided. PlayPostRunBeforeAnimation queues the flights
 * of hearts and super hearts, then the glow of full devils or, in free spins, the flights of their
 * spins and multipliers. PlayPostAwardAnimation follows with a queue of its own, which shows the
 * win before and after multiplying and then ends the game. The heart items keep their own shown
 * state, so they can lag behind the data while hearts are in the air. Preview lines are drawn
 * while reels run and last until ClearLineRenderer.
 */
using Engine.Animation;

namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>Hearts fly to their devils, full devils pay, and in free spins a panel multiplies each win.</summary>
public sealed class RodAzuzeZavizReelsAnimation : ReelsAnimation
{
    /// <summary>Devils of either kind: first those of free spins, then those of multipliers.</summary>
    const int Kind = 5, FirstDevil = RodAzuzeZavizMachineData.FirstDevil;

    /// <summary>Of super hearts, hearts, multipliers and free spins.</summary>
    public CommonFsmMove Fly_F = null!, Fly_B = null!, Fly_M = null!, Fly_C = null!;
    public Node Fly_F01Target = null!, Multiplier = null!, FreespinCount = null!;
    public Label mFreespinM = null!;
    public List<RodAzuzeZavizBonusItem> mBonusItems = [];
    public ReelMarks? MaskBG;
    public Animator mLockBonusAni = null!, mWinPanel = null!, mBonusAni = null!;

    readonly ActionSequence mAward = new();
    /// <summary>
    /// Each routine is kept with its line, so that drawing can be stopped before the line's node is
    /// destroyed.
    /// </summary>
    readonly List<(Routine Drawing, QMLineRenderer Line)> _previews = [];
    /// <summary>
    /// Null until the first RefreshLocks, which therefore always sets the lock's animation.
    /// </summary>
    bool? unlockBonus;

    RodAzuzeZavizMachineData Data => (RodAzuzeZavizMachineData)machineController.machineData;

    /// <summary>
    /// Hearts are kept by bet, so a new bet needs its own counts on the items as well as a fresh
    /// lock. Before the controller is set there is no data to read.
    /// </summary>
    public override void OnBetChanged()
    {
        if (machineController == null) return;
        OnInitBonusItem();
        RefreshLocks();
    }

    /// <summary>
    /// The bet's text is renewed each time, as the threshold can rise with the level; animation and
    /// sound only follow a change. A machine that opens locked does so silently.
    /// </summary>
    public override void RefreshLocks()
    {
        var open = Data.UnlockBet();
        MonoFun.FindTextAndSetText(mLockBonusAni.Node, "Cover/Text",
            $"BET {Utilities.AbbreviateNumber(RodAzuzeZavizMachineData.LeastUnlockBet)}");
        if (open == unlockBonus) return;
        mLockBonusAni.Trigger(open ? "in" : "out");
        if (open || unlockBonus != null) Shows.Sound(open ? "UnlockBonus" : "LockBonus");
        unlockBonus = open;
    }

    public void OnInitBonusItem()
    {
        foreach (var (i, item) in mBonusItems.Index()) item.OnInit(Data.GetRodAzuzeZaviz().HeartsOf(FirstDevil + i));
    }

    public void SetActiveMask(bool on)
    {
        foreach (var mask in MaskBG?.All ?? [])
            if (on) Fade.In(mask);
            else Fade.Out(mask);
    }

    /// <summary>A line that two wilds have opened, while the third reel runs.</summary>
    public void DrawPayLine(int lineIndex)
    {
        var line = lineParent!.Add("Preview").Stretch().Add(new QMLineRenderer());
        _previews.Add((Run(DrawLineCoroutineByLineRenderer(lineIndex, line)), line));
    }

    /// <summary>
    /// Only the first two reels are dimmed, as the third still runs.
    /// </summary>
    public void DisableAllUnAwardSymbolByDrawPayLine()
    {
        DisableUnAwardSymbol(0);
        DisableUnAwardSymbol(1);
    }

    public void EnableAllUnAwardSymbolByDrawPayLine()
    {
        EnableUnAwardSymbol(0);
        EnableUnAwardSymbol(1);
    }

    public void ClearLineRenderer()
    {
        foreach (var (drawing, line) in _previews)
        {
            drawing.Stop();
            line.Node.Destroy();
        }
        _previews.Clear();
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        MaskBG?.Show(reelIndex, 0, true);
        base.StopAnticipationAnimation(reelIndex);
    }

    /// <summary>
    /// In free spins the usual win animations give way to the panel of PlayPostAwardAnimation,
    /// which counts the win up itself.
    /// </summary>
    public override void PlayWinAwardAnimation()
    {
        if (!State.currentIsFreespin) base.PlayWinAwardAnimation();
    }

    public override void PlayWinCoinsAnimation()
    {
        if (State.currentIsFreespin) MonoFun.SetSceneObject_Active(reelMask, true);
        else base.PlayWinCoinsAnimation();
    }

    /// <summary>
    /// Hearts come from the cells that CollectHearts noted. The order of steps matters: items must
    /// have received their hearts before the later steps ask which are full. A paid win waits 3.5
    /// seconds without super hearts and 2.5 with them, as their own steps already take time.
    /// </summary>
    public override void PlayPostRunBeforeAnimation()
    {
        var hearts = machineController.GetSymbolByIndexDict(Data.mBonus);
        var supers = machineController.GetSymbolByIndexDict(Data.mWildBonus);
        if (hearts.Count > 0) postRunAnimationAction.Step(0.6f, () => hearts.ForEach(FlyHeart));
        if (supers.Count > 0) AddSuperHearts(supers);
        var won = Data.awardResult.GetFreespinwin().Count > 0;
        if (!State.currentIsFreespin)
        {
            // Behind dimmed reels, the full meter is seen to glow.
            if (won)
                postRunAnimationAction.Step(supers.Count == 0 ? 3.5f : 2.5f, () => SetActiveMask(true), HitFreespin);
            return;
        }
        if (won) postRunAnimationAction.Step(2, null, FlySpins);
        if (hearts.Count + supers.Count > 0) postRunAnimationAction.Step(2, null, FlyMultipliers);
    }

    /// <summary>
    /// Steps of the spin before are removed first, or they would play again. OnGameEnd has a step
    /// of its own, so that a spin without a win ends too.
    /// </summary>
    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        mAward.RemoveAll();
        if (State.currentIsFreespin && State.hasWincoins)
            AddMultiplying((long)State.onceSpinWinCoins, Data.awardProcess.m);
        mAward.Step(0, null, process.OnGameEnd);
        mAward.Play();
    }

    /// <summary>
    /// Wild is tested first, so a symbol that is both wild and bonus sounds as a wild.
    /// </summary>
    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last)
    {
        var sound = Data.itemManager.getSymbolInfo(last.symbolValue) switch
        {
            { isWild: true } => "WildBlink", { isBonus: true } => "B11Blink", _ => "FBlink",
        };
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex, sound);
    }

    /// <summary>
    /// Without this, steps still waiting would run on after the machine is left, up to OnGameEnd.
    /// </summary>
    protected override void Gone() => mAward.Kill();

    /// <summary>
    /// Items stand in the order of the symbols: symbol 7 lands on item 2. The heart is added on
    /// landing, not on leaving.
    /// </summary>
    void FlyHeart(BaseSymbolElement cell)
    {
        var item = mBonusItems[cell.symbolValue - FirstDevil];
        Fly_B.Fly(cell.Node, item.Node, () =>
        {
            Shows.Sound("AddHeart");
            item.AddHeart();
        });
    }

    /// <summary>
    /// The bet's lock is read once, so that all queued steps agree on it.
    /// </summary>
    void AddSuperHearts(List<BaseSymbolElement> cells)
    {
        var open = Data.UnlockBet();
        postRunAnimationAction.Step(1,
            () => cells.ForEach(cell => cell.PlayAnimation(AnimationState.BounsAndFreespin)));
        postRunAnimationAction.Step(1.6f, () =>
        {
            Shows.Sound("FAnimation");
            SetActiveMask(true);
            foreach (var cell in cells) Fly_F.Fly(cell.Node, Fly_F01Target, OnSuperHeartDown);
        }, () =>
        {
            Shows.Sound(open ? "AddSuperHeart" : "AddSuperHeartLock");
            SetActiveMask(false);
        });
        // For each super heart the columns fill from the last to the first, each adding to a free
        // spins devil and the multiplier devil five places on: column 1 fills items 1 and 6. A
        // locked bet skips column 0, the two devils that IsOpen refuses, and so takes 0.8 seconds
        // instead of 1.
        foreach (var hearts in cells.Select(cell =>
            Data.itemManager.getSymbolInfo(cell.symbolValue)!.getIntValue("WildBonus", 0)))
            foreach (var column in Enumerable.Range(0, Kind).Skip(open ? 0 : 1).Reverse())
                postRunAnimationAction.Step(0.2f, null, () =>
                {
                    mBonusItems[column].AddSuperHeart(hearts);
                    mBonusItems[column + Kind].AddSuperHeart(hearts);
                });
    }

    /// <summary>
    /// Called for each super heart that lands. Full items are passed over, so their glow isn't
    /// replaced.
    /// </summary>
    void OnSuperHeartDown()
    {
        Shows.Sound("SuperHeartDown");
        foreach (var (i, item) in mBonusItems.Index())
            if (Data.IsOpen(FirstDevil + i) && !item.IsHitHitFreespin()) item.PlayAnimation("win1");
    }

    void HitFreespin()
    {
        SetActiveMask(false);
        Shows.Sound("HitFreespin");
        mBonusItems.ForEach(item => item.HitFreespin());
    }

    /// <summary>
    /// The count is read as the flights start, so each landing reports the same number.
    /// </summary>
    void FlySpins()
    {
        var left = State.leftFreespinTime;
        FlyFull(0, Fly_C, FreespinCount,
            () => Stage.Bus.Send(RodAzuzeZavizFreespinPanel.RodAzuzeZavizFreespinChangedMsg, left));
    }

    void FlyMultipliers()
    {
        var m = Data.awardProcess.m;
        FlyFull(Kind, Fly_M, Multiplier, () =>
        {
            mFreespinM.Text = $"{m}x";
            Shows.Sound("AddFreespinM");
        });
    }

    /// <summary>
    /// Asks the items which devils are full, not the data, where ReCheckAward has already cleared
    /// them. Each full devil sends its own flight, so landed runs once for each; both callers pass
    /// one that may be repeated without harm, since it sets a value and adds nothing.
    /// </summary>
    void FlyFull(int first, CommonFsmMove flight, Node target, Action landed)
    {
        for (var i = first; i < first + Kind; i++)
        {
            if (!mBonusItems[i].IsHitHitFreespin()) continue;
            mBonusItems[i].HitFreespin();
            flight.Fly(mBonusItems[i].Node, target, landed, machineController.PictureOf(FirstDevil + i));
        }
    }

    /// <summary>
    /// The win already contains the multiplier. With 6000 at 3x the panel counts to 2000, shows 3x,
    /// then counts on to 6000. The division drops any remainder, but the last number is the exact
    /// win.
    /// </summary>
    void AddMultiplying(long win, int m)
    {
        var number = mWinPanel.Node.Get<IncreaseText>("WinPanel/Text")!;
        mAward.Step(1, () =>
        {
            Shows.Sound("WinAddCoins");
            mBonusAni.Node.ActiveSelf = false;
            mWinPanel.Node.Replay();
            // Sets the number to zero at once, or counting would start from the win of the spin
            // before.
            number.SetTo(0, 0);
            number.SetTo(win / m, 1);
        });
        mAward.Step(1.8f, () =>
        {
            Shows.Sound("FreespinMUp");
            MonoFun.FindTextAndSetText(mBonusAni.Node, "Fly/Text", $"{m}x");
            mBonusAni.Node.Replay();
        });
        mAward.Step(0.5f, () =>
        {
            Shows.Sound("WinAddCoins2");
            number.SetTo(win, 1);
            mWinPanel.Trigger("hit");
        }, PlayChangeWinTextAnimation);
        mAward.Step(1, null, () => Fade.Out(mWinPanel.Node));
    }
}
