/*
 * Turns the results of a spin into pictures: the meter or the ladder's panel, the win lights and
 * the events of PmScendEvend. PlayPostRunBeforeAnimation queues the flight of the flames and then
 * a pause; the landing updates the cauldron in paid spins and the panel in free ones. ShowLadder
 * swaps those two displays, and OnNextFreespinJackpot moves the panel on to its next step. The
 * figures are read from the machine data, and nothing here changes them.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>New flames fly to the cauldron, in free spins to the ladder's panel.</summary>
public sealed class VovoduvUvedodaReelsAnimation : RespinReelsAnimation
{
    public CommonBezierPathFly mCommonBezierPathFly = null!;
    public VovoduvUvedodaCauldron cauldron = null!;
    public VovoduvUvedodaFreespinPanel? mFreespinPanel;
    public PmScendEvend PmScendEvend = null!;

    VovoduvUvedodaMachineData Data => (VovoduvUvedodaMachineData)machineController.machineData;

    public override void OnInit() => ShowMeter();

    public void ShowMeter()
    {
        cauldron.Show(Data.mBonusCount, Data.mBonusCoins);
        cauldron.PlayAnimation("Nm");
    }

    public void ShowLadder(bool shown)
    {
        var (comes, goes) = shown ? (mFreespinPanel?.Node, cauldron.Node) : (cauldron.Node, mFreespinPanel?.Node);
        Fade.In(comes);
        Fade.Out(goes);
        if (shown) PmScendEvend.FreeSpinIdle();
        else PmScendEvend.FreeSpinNormal();
        // A new run starts at Ground, 5, so the panel opens on jackpot 4.
        OnNextFreespinJackpot();
    }

    public void OnNextFreespinJackpot()
    {
        // A missing or inactive panel is skipped, so the jackpot process can call this without
        // asking whether free spins are running.
        if (mFreespinPanel is { Node.ActiveSelf: true }) mFreespinPanel.OnNextCollectBonus(Data);
    }

    public override void PlayWinLights(string trigger)
    {
        // The smallest jackpot has no dialog that would light its step.
        const int ground = VovoduvUvedodaMachineData.Ground;
        (machineController.onJackpotProcess as OnJackpotProcess)?.SetJackpotObj(
            ground, trigger != "normal" && machineController.JackpotAward(ground) != null);
        // Free spins are asked about before the size of the win, so a big win among them still
        // gets FreeSpinWin.
        if (trigger == "normal") PmScendEvend.LightNormal();
        else if (State.currentIsFreespin) PmScendEvend.FreeSpinWin();
        else if (State.isBigwin) PmScendEvend.Bigwin();
        else PmScendEvend.SmallWin();
    }

    /// <summary>The reel of a respin shows sharp symbols as soon as it slows down.</summary>
    public override Sprite? GetSymbolStaticSprite(BaseReel reel, int symbolValue)
    {
        if (State.currentIsRespin && reel.reelStateManager.currentState is RollSlowDown) reel.fastBySymbolState = false;
        return base.GetSymbolStaticSprite(reel, symbolValue);
    }

    public override void PlayFirstRespinBeginAnimation() => PmScendEvend.ResSpinIn();

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        base.PlayAnticipationAnimation(reelIndex);
        // With a fast stop only the base's part is played; the events are left out.
        if (machineController.fastStop) return;
        PmScendEvend.Anicipition(reelIndex);
        PmScendEvend.WillWin();
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        base.StopAnticipationAnimation(reelIndex);
        PmScendEvend.AnicipitionOut();
        PmScendEvend.WillWinOff();
    }

    protected override void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell)
    {
        base.PlaySmartSymbol(reelIndex, cell);
        PmScendEvend.Blink(reelIndex);
    }

    public override void PlayPostRunBeforeAnimation()
    {
        // Stands before the early return, so that it is also sent when no flame has landed.
        if (State.currentIsRespin) PmScendEvend.ResSpinNormal();
        if (Data.bonus.Count == 0)
        {
            PmScendEvend.Normal();
            return;
        }
        var (flight, free, full) = (mCommonBezierPathFly, State.currentIsFreespin, Data.awardProcess.wb);
        postRunAnimationAction.Step(flight.timeRange.Y, () =>
        {
            foreach (var cell in machineController.GetSymbolByIndexDict(Data.bonus))
            {
                cell.PlayAnimation(AnimationState.Emission);
                // One flight object serves all the cells, so its start must be set before each
                // launch.
                flight.mFlyStartPos = cell.Node;
                flight.DoBezierFly();
            }
        }, () =>
        {
            AudioEntity.Instance.PlayEffect("bonusadd");
            // When the meter is full, CheckWinBonus has already taken 100 off it and moved the pot
            // to Wheel.bs. From 97, five flames leave 2 in the data, but the cauldron must show
            // 100 / 100 and the pot that was won.
            if (free) mFreespinPanel?.OnCollectBonus(Data);
            else if (full) cauldron.Show(VovoduvUvedodaMachineData.mMaxBonusCount, Data.Wheel.bs);
            else cauldron.Show(Data.mBonusCount, Data.mBonusCoins);
            if (!free) cauldron.PlayAnimation(full ? "Play" : "Hit");
        });
        postRunAnimationAction.Step(full ? 2 : 0.2f);
    }
}
