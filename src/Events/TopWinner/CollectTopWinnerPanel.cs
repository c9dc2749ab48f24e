/*
 * Keeps rank, goal and progress up to date and calls the panel in when the number of collectable
 * goals rises. Messages about tasks and ranks refresh it only between spins; the settlement
 * message does so after a spin. Refresh compares Collectable with _waiting to notice a new goal,
 * and FillUp then owns the bar until its first run is over.
 */
using Events.Contests;
using Game.Slots.Runtime;

namespace Events.TopWinner;

/// <summary>
/// The player's place and the open goal, beside the reels. It comes in by itself when a goal is reached.
/// </summary>
public sealed class CollectTopWinnerPanel : SidePanel
{
    public const string Message = "SetCollectPanelAniMsg";

    /// <summary>
    /// Collectable as of the last refresh. Created sets it before the first Refresh, so goals
    /// already waiting do not call the panel in.
    /// </summary>
    int _waiting;
    /// <summary>
    /// While true, Refresh leaves the bar alone, as a new value would break off the run to full.
    /// </summary>
    bool _filling;
    /// <summary>
    /// A field, so that the callback in FillUp uses the newest progress, even if it changed during
    /// the run.
    /// </summary>
    float lastProgress;

    protected override string CalledBy => Message;

    SmoothBar Bar => Node.Get<SmoothBar>("Panel/Slider")!;

    static TopWinnerManager Top => TopWinnerManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("Panel/Frame", static () => Top.OpenIndieGameMainPanelDialog());
        Listen(TopWinnerManager.ChosenMsg, TakeTurn);
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, Refresh);
        foreach (var message in new[] { TopWinnerManager.TasksMsg, TopWinnerData.RankMsg })
            Listen(message, () =>
            {
                if (BetweenSpins.Now) Refresh();
            });
        _waiting = Top.Collectable;
        Refresh();
    }

    protected override void Update()
    {
        if (!Top.IsIndieGameExpire()) return;
        GiveWay();
        DestroyPendant();
    }

    void Refresh()
    {
        Node.Write("Panel/MyRank", TopWinnerData.Instance.mTopWinner is { Points: > 0 } own ? $"#{own.Rank}" : "--");
        Node.Write("Panel/Goal", Top.Collectable > 0 ? "COLLECT!" : $"GOAL #{Top.GetCurrentTask()?.targetNum ?? 1}");
        lastProgress = Top.ShownProgress();
        Node.Write("Panel/Slider/Text", Utilities.TestPercentString1(lastProgress));
        if (Top.Collectable > _waiting)
        {
            TakeTurn();
            FillUp();
            Node.Find("Panel/Goal")!.Pop();
            AudioEntity.Instance.PlayEffect("collect");
        }
        else if (!_filling) Bar.SetValueSmooth(lastProgress);
        _waiting = Top.Collectable;
    }

    /// <summary>A goal is reached: the bar fills up, empties, and fills anew towards the next.</summary>
    void FillUp()
    {
        _filling = true;
        Bar.SetValueSmooth(1, endCallBack: () =>
        {
            _filling = false;
            Bar.SetValue(0);
            Bar.SetValueSmooth(lastProgress);
        });
    }
}
