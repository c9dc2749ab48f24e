using Engine.Animation;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Slots.Runtime;

namespace Game.Features.Entry;

/// <summary>
/// An event beside the reels. What a spin has earned flies to it and fills its bar; a full bar is a game card, and may
/// invite the player in.
/// </summary>
public class SlotIndieGameButton : BackLoadButton
{
    public const string MAXIMUM = "MAXIMUM";

    [Child("Slider")] SmoothBar? mSliderSmoothMgr = null;
    [Child("FlyPanel")] CommonBezierPathMove? mCommonBezierPathMove = null;
    [Child("RedPoint")] RedPointUI? mRedPointUI = null;

    /// <summary>What the button shows; the manager is ahead of it while the reels turn.</summary>
    int nowCardCount;
    float lastProgress;

    /// <summary>The last spin has changed the score.</summary>
    protected bool CheckUpdate;

    /// <summary>The stored switch of the event's start notice; without one a new card brings no notice.</summary>
    public string preference = "";

    protected override void Created()
    {
        base.Created();
        Listen("OneSpinEndMsg", OnOneSpinEndMsg);
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSpinEndMsg);
        OnRefreshIndiekGameKeyCountMsg();
    }

    protected override void OnCardsChanged(bool bySpin)
    {
        if (bySpin) CheckUpdate = true;
        else OnRefreshIndiekGameKeyCountMsg();
    }

    /// <summary>Shows the manager's numbers at once.</summary>
    public void OnRefreshIndiekGameKeyCountMsg()
    {
        if (GetGameManagerInstance() is not { } game) return;
        (nowCardCount, lastProgress) = (game.GetGameCardCount(), game.GetGameCardCollectProgress());
        var full = game.IsSpinCardMaxCount();
        mSliderSmoothMgr?.SetValue(full ? 1 : lastProgress);
        MonoFun.FindTextAndSetText(Node, "Text", full ? MAXIMUM : Utilities.TestPercentString1(lastProgress));
        RefreshRedPointUI();
    }

    public virtual void RefreshRedPointUI() => mRedPointUI?.RefreshUI(nowCardCount);

    /// <summary>A spin that brings a new level says nothing before its end.</summary>
    public virtual void OnSpinEndMsg() => OnOneSpinEndMsg();

    public virtual void OnOneSpinEndMsg()
    {
        if (!CheckUpdate || GetGameManagerInstance()?.IsAllBackLoadBundleLoad() != true) return;
        CheckUpdate = false;
        if (mCommonBezierPathMove is not { mFlyStartPos: { } start } flight || !Node.Active)
        {
            Arrived();
            return;
        }
        // The reels stand in the middle of the screen, wherever the column has scrolled to.
        start.WorldPosition = default;
        var flying = flight.mFlyObjCount;
        flight.DoMissionStarFly(() =>
        {
            if (--flying == 0 && !Destroyed) Arrived();
        });
    }

    void Arrived()
    {
        if (GetGameManagerInstance() is not { } game) return;
        var (completed, progress) = (game.GetGameCardCount() > nowCardCount, game.GetGameCardCollectProgress());
        if (!completed && progress <= lastProgress) return;
        // Before the bar moves: with quick spins the next flight arrives while it does.
        (nowCardCount, lastProgress) = (game.GetGameCardCount(), progress);
        PlayAnimation("up");
        Fill(completed ? 1 : progress);
        if (completed) this.After(0.6f, CollectFull);
    }

    void Fill(float part) => mSliderSmoothMgr?.SetValueSmooth(part, ShowPercent);

    void ShowPercent(float part) => MonoFun.FindTextAndSetText(Node, "Text", Utilities.TestPercentString1(part));

    /// <summary>A game card is complete.</summary>
    public virtual void CollectFull()
    {
        PlayAnimation("win");
        Audio.AudioEntity.Instance.PlayEffect("collect");
        RefreshRedPointUI();
        this.After(0.8f, () =>
        {
            if (GetGameManagerInstance() is not { } game) return;
            if (game.IsSpinCardMaxCount()) OnRefreshIndiekGameKeyCountMsg();
            else mSliderSmoothMgr?.ResetSmooth(ShowPercent, () => Fill(lastProgress));
            game.SendIndieGameKeyCountChangeMsg();
            this.After(0.5f, Invite);
        });
    }

    public virtual bool CheckEnableShowReadyRoll() => IndieGameStartDialog.IsWanted(preference);
    public virtual bool CheckIndieGameReadyDialogIsShowing() => ShowingUIDialog.IsShowing;

    void Invite()
    {
        if (GetGameManagerInstance() is not { } game) return;
        if (!CheckEnableShowReadyRoll()) game.CheckOpenIndieGameKeyOverSpinCountDialog();
        else if (!CheckIndieGameReadyDialogIsShowing())
            game.OpenIndieGameStartDialog(() =>
                Later.After(0.6f, () => game.CheckOpenIndieGameKeyOverSpinCountDialog()));
    }
}
