/*
 * Keeps the row of bats on screen in step with the row in the data, which has already changed when
 * the animation begins. A paid spin only plays its raises. A free spin multiplies the win, sends
 * the first bat out, slides the rest up and then plays raises and new bats. The order matters,
 * because the indexes in the data are those of the row without its first bat.
 */
using System.Numerics;
using Engine.Animation;

namespace Themes.Progress.VizivaViravoz;

/// <summary>The row of bats: it plays back what the spin has done to it, and multiplies each free spin's win.</summary>
public sealed class VizivaViravozReelsAnimation : ReelsAnimation
{
    const float BatGap = 106;
    const int Scatter = 11;

    /// <summary>Its children are the bats, in the order of the row.</summary>
    public Node mBatPanel = null!;
    public Animator mTextPanel = null!, mFreespinBG = null!;
    public IncreaseText mText = null!;
    public Node? mWinFx, mFreespinNewBat;

    /// <summary>From a bonus symbol to the bats that it raises.</summary>
    public CommonFsmMove? mFly;

    /// <summary>
    /// mAward plays the end of one free spin and mFreespin the renewal of the row, so either can be
    /// cleared without the other.
    /// </summary>
    readonly ActionSequence mAward = new(), mFreespin = new();

    VizivaViravozMachineData Data => (VizivaViravozMachineData)machineController.machineData;
    /// <summary>
    /// Read anew at each call, since moving a bat among its siblings changes the places of the
    /// others.
    /// </summary>
    List<VizivaViravozBatItem> Bats => [.. mBatPanel.Children.Select(bat => bat.Get<VizivaViravozBatItem>()!)];
    /// <summary>
    /// False for a multiplier of 1 or a spin without a win, where the usual win animations play
    /// instead.
    /// </summary>
    bool Multiplies => State.currentIsFreespin && Data.awardProcess.m > 1 && State.hasWincoins;

    public override void OnBetChanged()
    {
        // In free spins the row is short, and GetBatsData would fill it up again.
        if (machineController == null || State.IsInFreeSpin) return;
        // Steps still waiting would write the row of the former bet over the new one.
        mFreespin.Kill();
        var row = Data.GetBatsData();
        foreach (var (place, bat) in Bats.Index()) Put(bat, place).OnInit(row[place]);
    }

    /// <summary>At the start of a free spin.</summary>
    public void OnReelStartRun()
    {
        Bats[0].PlayShow();
        Fade.In(mFreespinBG.Node);
        mFreespinBG.Trigger(Bats[0].OnFreespinBG());
    }

    // A multiplied win has a counter of its own.
    public override void PlayBigAnimation() => PlaySmallAnimation();

    public override void PlaySmallAnimation()
    {
        if (!Multiplies) Fade.Show(State.currentIsFreespin ? bigAnimation : smallAnimation);
    }

    public override void PlayWinAwardAnimation()
    {
        if (!Multiplies) base.PlayWinAwardAnimation();
    }

    public override void PlayPostRunBeforeAnimation()
    {
        // Free spins play their raises later, once the used bat has left the row.
        if (!State.currentIsFreespin) AddRaises(postRunAnimationAction, 0);
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        if (!State.currentIsFreespin)
        {
            // Nothing to play here, but the process still has to be told that the spin is over.
            process.OnGameEnd();
            return;
        }
        var used = Bats[0];
        mAward.RemoveAll();
        if (Multiplies) AddMultiplying(used);
        mAward.Step(1, null, () =>
        {
            Shows.Sound("BatHide");
            used.PlayOut();
            // Goes to the end of the row, so the bat that stood second is now index 0, as in the
            // data.
            used.Node.SiblingIndex = int.MaxValue;
        });
        mAward.Step(1, null, Slide);
        AddRaises(mAward, 1.5f);
        // Slide takes 1.4 seconds. Raises begin with a pause of their own that covers it; without
        // them the end must wait.
        mAward.Step(Data.mAddBatList.Count == 0 ? 1.5f : 0, null, process.OnGameEnd);
        mAward.Play();
    }

    public void OnEndFreespinGame()
    {
        mFreespin.RemoveAll();
        // A copy, because the steps run later and spins change the list of the data in place.
        var row = Data.GetBatsData().ToList();
        foreach (var (place, bat) in Bats.Index())
        {
            Put(bat, place);
            // One bat each 0.2 seconds makes a wave along the row.
            mFreespin.Step(0.2f, null, () => bat.OnEndFreespin(row[place]));
        }
        mFreespin.Play();
        mFreespinNewBat.Replay();
        Shows.Sound("OpenCoffin");
        Fade.Out(mFreespinBG.Node);
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            last.symbolValue == Scatter ? "B01Blink" : "B02Blink");

    protected override void Gone()
    {
        mAward.Kill();
        mFreespin.Kill();
    }

    void AddMultiplying(VizivaViravozBatItem bat)
    {
        // Taken now, so the later steps don't depend on the state of the game as they run.
        var win = (long)State.onceSpinWinCoins;
        mAward.Step(1.5f, () =>
        {
            mTextPanel.Node.Replay();
            mText.SetTo(0, 0);
            // Counts first to the win before the bat: 1200 at 4x stops at 300, and the next step
            // takes it to 1200. Multiplies has made sure that the divisor is above 1.
            mText.SetTo(win / Data.awardProcess.m, 1);
            Shows.Sound("WinCoins");
        });
        mAward.Step(5.5f, () =>
        {
            Shows.Sound("AddWinCoins");
            Shows.Sound("multi");
            bat.PlayAddCoins();
            MonoFun.FindTextAndSetText(mWinFx, "", $"{bat.mMutipler}x");
            mWinFx.Replay();
            mText.SetTo(win, 3);
            mTextPanel.Trigger("hit");
        }, () =>
        {
            Fade.Out(mTextPanel.Node);
            PlayChangeWinTextAnimation();
        });
    }

    /// <summary>
    /// Each reel with a bonus symbol locks it, sends bats and then raises. The steps look into the
    /// data as they run, so they must be over before the next spin clears it.
    /// </summary>
    void AddRaises(ActionSequence steps, float pause)
    {
        foreach (var (reel, raised) in Data.mAddBatList)
        {
            steps.Step(pause, null, () =>
            {
                foreach (var row in Data.GetPositionByTag(ItemManager.IS_BONUS)[reel])
                    machineController.CellAt(reel, row)?.PlayAnimation("lock");
                Shows.Sound("OpenCoffin");
            });
            steps.Step(0.9f, null, () => SendBats(reel, raised));
            steps.Step(0.6f, null, () => Raise(reel, raised));
        }
    }

    void SendBats(int reel, List<int> raised)
    {
        if (machineController.CellAt(reel, Data.GetPositionByTag(ItemManager.IS_BONUS)[reel][0]) is not { } cell)
            return;
        // A run longer than the row comes round again: 3 bats in a row of 2 may be 0, 1, 0. One
        // flight per bat is enough, while Raise adds both gains.
        foreach (var bat in raised.Distinct()) mFly?.Fly(cell.Node, Bats[bat].Node, () => { });
    }

    void Raise(int reel, List<int> raised)
    {
        var bats = Bats;
        // The lists run in parallel: gain k belongs to the bat at raised[k].
        foreach (var (k, bat) in raised.Index()) bats[bat].AddMultiplier(Data.mAddBatMutiplierList[reel][k]);
        foreach (var m in Data.mFreespinAddBatList.GetValueOrDefault(reel) ?? [])
            if (bats.FindIndex(bat => bat.IsOut) is >= 0 and var place) Put(bats[place], place).PlayAddNew(m);
        Shows.Sound("AddBat");
    }

    // Over before the next spin shows its bat.
    void Slide()
    {
        // Bats that are out stay where they are until Raise puts them in for a new one.
        foreach (var (place, bat) in Bats.Index().Where(bat => !bat.Item.IsOut))
        {
            bat.PlayMove();
            Tween.Run(bat.Node.LocalPosition, Place(place), 1.4, at => bat.Node.LocalPosition = at, owner: this,
                end: bat.PlayIdle);
        }
    }

    /// <summary>
    /// Place 3 is the middle of seven: 0 lies at -318, 3 at 0 and 6 at 318.
    /// </summary>
    static Vector2 Place(int place) => new((place - 3) * BatGap, 0);

    static VizivaViravozBatItem Put(VizivaViravozBatItem bat, int place)
    {
        bat.Node.LocalPosition = Place(place);
        return bat;
    }
}
