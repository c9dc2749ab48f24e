using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Slots.Bonus;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

// What follows each respin.
public partial class LockIndepRepinFeatureGame
{
    /// <summary>The way from a cell to the total; without it the usual one.</summary>
    public BezierPath? endBezierPath;

    /// <summary>What flies there; without it prizes are added at once.</summary>
    public Node? endBezierObj;

    public float endFlyBezierHideDelay = 1, endStartDelay;
    public Vector2 endFlyBezierTimeRange = new(0.55f);

    /// <summary>The total, and its panel, which plays "in", "hit" and "out".</summary>
    public IncreaseText? winText;

    public Animator? jiesuanAnimator;

    /// <summary>Seconds for each prize of the settlement, and after each respin.</summary>
    public float prizeTime = 1, respinPause = 1;

    /// <summary>Of a cell whose prize has gone.</summary>
    public Colour paidColour = new(0.45f, 0.42f, 0.52f);

    /// <summary>The lesser jackpots open their dialog too, each in its turn.</summary>
    public bool jackpotDialogs;

    /// <summary>The grand jackpot opens its dialog before the cells are settled, not after them.</summary>
    public bool grandFirst;

    protected FlyBezier? endFlyBezier;

    /// <summary>False leaves the grid's jackpots to the jackpot process, after the settlement.</summary>
    public virtual bool ShowsJackpots => true;

    OnJackpotProcess? Jackpots => machineController.onJackpotProcess as OnJackpotProcess;

    public override void Init(MachineController machineController, GameCallback? onGameOver, GameCallback? animationEnd)
    {
        base.Init(machineController, onGameOver, animationEnd);
        if (endBezierObj != null)
            endFlyBezier = new(endBezierObj) { timeRange = endFlyBezierTimeRange, endHideDelay = endFlyBezierHideDelay,
                startDelay = endStartDelay };
    }

    public override void PlayAnimation()
    {
        animationAction.RemoveAll();
        if (!Process.RespinsEnd && (Link?.ns.Count ?? Process.nwl.Count) > 0) AddRefill();
        AddRespinSteps();
        if (Process.RespinsEnd) AddSettlement();
        animationAction.Step(respinPause, null, OnAnimationEnd);
        animationAction.Play();
    }

    /// <summary>New symbols have brought all respins back.</summary>
    protected virtual void AddRefill()
    {
        animationAction.Step(0.3f);
        animationAction.Step(0.5f, () =>
        {
            Sounds.PlayEffect(respinLeft_Key);
            Stage.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, Process.lfht + 1);
        });
    }

    /// <summary>What the new symbols do to the others, as steps of <see cref="FeatureGame.animationAction"/>.</summary>
    protected virtual void AddRespinSteps() { }

    protected virtual void AddSettlement()
    {
        var grand = ShowsJackpots ? machineController.JackpotAward(0) : null;
        if (grandFirst) PresentGrand();
        animationAction.Step(0.5f, PlayAnimationLast);
        AddReveal();
        foreach (var line in Reels.awardLines)
            if (line.IsCoins() && !(line.IsJackpot() && line.jackpotIndex == 0)) AddPrize(line);
        AddOtherPrizes();
        if (!grandFirst) PresentGrand();

        void PresentGrand()
        {
            if (grand == null) return;
            AddGrand(grand);
            // Not before the player has seen it.
            animationAction.Step(0, () =>
            {
                Stage.Bus.Send(SlotControllerConstants.AddWinText, 1f, (long)grand.v, true);
                State.ShowBooked(Math.Max(0, ComingCoins.Current.ComingWin - (long)grand.v));
            });
        }
    }

    /// <summary>Before the first prize: cells that still have to show what they are worth.</summary>
    protected virtual void AddReveal() { }

    protected virtual void AddPrize(AwardLineElement line)
    {
        var cell = line.awardElement.FirstOrDefault();
        if (jackpotDialogs && line.IsJackpot() && Jackpots is { } jackpots)
            animationAction.StepUntil(done => jackpots.ShowJackpot(line.jackpotIndex, line.v, () => done()));
        animationAction.Step(prizeTime, () =>
        {
            // A jackpot keeps its name.
            if (line.IsJackpot()) Jackpots?.SetJackpotObj(line.jackpotIndex, true);
            else if (cell != null) LockIndepRepinReelAnimation.SetText(cell, Utilities.AbbreviateNumber(line.v));
            PlaySymbolAnimation(line);
            Fly(endFlyBezier, endBezierPath, cell, winText?.Node, () =>
            {
                PlayAnimationFlyAction();
                winText?.Add(line.v, 0);
            });
        }, () =>
        {
            line.PauseAwardAnimation();
            if (line.IsJackpot()) Jackpots?.SetJackpotObj(line.jackpotIndex, false);
            if (cell != null && Machine.IsGrid) Over(cell).Node.GetOrAdd<Group>().Colour = paidColour;
        });
    }

    /// <summary>Between the coins and the grand jackpot.</summary>
    protected virtual void AddOtherPrizes() { }

    protected virtual void AddGrand(AwardLineElement line)
    {
        awardInfo.v += line.v;
        animationAction.Step(1, () => Jackpots?.SetJackpotObj(0, true));
        animationAction.StepUntil(_ => OpenJackpotDialog());
        animationAction.Step(0, () => Jackpots?.SetJackpotObj(0, false));
    }

    /// <summary>The counter gives way to the total.</summary>
    public virtual void PlayAnimationLast()
    {
        Held?.PlayNormal1Animation();
        Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, false, 0);
        winText?.SetTo(0, 0);
        jiesuanAnimator?.Trigger("in");
    }

    public override void PlaySymbolAnimation(AwardLineElement awardPayLine)
    {
        PlaySymbolAnimationStartAction();
        base.PlaySymbolAnimation(awardPayLine);
    }

    /// <summary>A prize leaves its cell.</summary>
    public virtual void PlaySymbolAnimationStartAction() => Sounds.PlayEffect(xinFly_Key);

    /// <summary>It has reached the total.</summary>
    public virtual void PlayAnimationFlyAction()
    {
        Sounds.PlayEffect(xinFlyEnd_Key);
        jiesuanAnimator?.Trigger("hit");
    }

    public override void OnAnimationEnd()
    {
        // Prizes are cut to whole coins one by one, the win as a whole.
        if (Process.RespinsEnd && machineController.machineData.machineSubConfig.cashOnQuit)
            awardInfo.v = State.onceSpinWinCoins;
        OnAnimationEndStartAction();
        base.OnAnimationEnd();
    }

    public virtual void OnAnimationEndStartAction() { }

    /// <summary>A held cell shows so many credits, in coins.</summary>
    public void ChangeText(BaseSymbolElement symbolElement, double v)
    {
        var coins = (long)Math.Round(v * machineController.machineData.GetBaseWeight());
        LockIndepRepinReelAnimation.SetText(symbolElement, coins == 0 ? "" : Utilities.AbbreviateNumber(coins));
    }

    /// <summary>The fixed cell over a cell of the grid.</summary>
    protected BaseSymbolElement Over(BaseSymbolElement cell) => Machine.FixedCell(cell.ReelContronller.IndexOfDisplay);

    /// <summary>One flight of a cell's symbol. <paramref name="landed"/> runs also where nothing can fly.</summary>
    protected void Fly(FlyBezier? flight, BezierPath? path, BaseSymbolElement? from, Node? to, Action landed)
    {
        if (flight == null || from == null || to == null) landed();
        else flight.CreateCoinBezierFrom(from.Node, to, path, 1, _ =>
        {
            if (this.Exists()) landed();
        }, onBeforeStart: flying => (flying as FlyingPrize)?.Show(from));
    }
}
