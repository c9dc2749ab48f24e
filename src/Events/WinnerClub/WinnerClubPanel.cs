using Game.Features.Kit;
using Game.Slots.Runtime;

namespace Events.WinnerClub;

/// <summary>The club's share of a machine: it watches card and tasks run out, and brings welcome and coins.</summary>
public sealed class WinnerClubPanel : Component
{
    public const string WinnerClubEnd = "WinnerClubEnd";
    const string Point = "WinnerClubWelcome", Due = Point + ",EnterApp", Coins = "OpenWinnerClubCoinsDialog",
        Welcome = "OpenWinnerClubWelcomeDialog";

    [Child("SlotTip")] WinnerClubSlotTipPanel slotTip = null!;
    bool _member;
    string _renewed = "";

    static WinnerClubManager Club => WinnerClubManager.Instance;

    /// <summary>Gives the scene that has just been set up what the club needs in it.</summary>
    internal static void Furnish()
    {
        if (SlotController.Current?.Node is not { } machine || machine.Find(nameof(WinnerClubPanel)) != null) return;
        machine.Add(Game.UI.Templates.Load(nameof(WinnerClubPanel))!).Stretch();
    }

    protected override void Created() => Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, () =>
    {
        if (Waiting().Count > 0) BetweenSpins.Announce(OpenCardDialog);
    });

    /// <summary>What may show now. A start of the game takes the other point from a welcome that waits.</summary>
    static QMEventGroup Waiting()
    {
        var group = EventManager.Instance.GetQMEventGroup(Point, false,
            static _ => WinnerClubWelcomeDialog.OpenWinnerClubMain());
        group.Keep(static news => news.triggerPoint == Due || news is { triggerPoint: Point, Result: Welcome });
        group.RemoveNotSatisfy();
        return group;
    }

    protected override void Update()
    {
        var member = WinnerClubManager.IsHaveWinnerClubMemeber();
        if (member) UpdateTaskTime();
        // A spin or free spins that were begun as a member are played out, and automatic ones outside the club go on.
        else if (!BetweenSpins.Now || BetweenSpins.Automatic && !Club.IsWinnerClubMachine) return;
        else if (_member) OpenEnd();
        _member = member;
    }

    void UpdateTaskTime()
    {
        if (Club.GetTaskList() is not [var first, ..] || first.IsVaildTime() || first.token == _renewed) return;
        _renewed = first.token;
        Club.UpdateStatus();
    }

    void OpenEnd()
    {
        Club.ShowWinnerClubEndDialog();
        Stage.Bus.Send(WinnerClubEnd);
    }

    /// <summary>Only the day's first coins get a dialog; later ones come as a tip.</summary>
    void OpenCardDialog()
    {
        var group = Waiting();
        // In the lobby the coins have a turn of their own.
        if (Destroyed) group.Keep(static news => news.Result == Welcome);
        var today = OneDayStatistics.GetInstance();
        if (group.getEvents() is [{ Result: Coins } first, ..] && today.GetShowTime(Coins) > 0)
        {
            group.Clear();
            slotTip.OnShowWinnerClubSlotTip(first);
            return;
        }
        if (group.Count > 0) group.doAction();
        if (today.GetShowTime(Coins) == 0) today.AddShowTime(Coins);
    }
}
