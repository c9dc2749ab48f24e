/*
 * Counts the done tasks on a machine's button, follows the club's task message and opens the tasks
 * on a tap.
 */
using Events.Contests;

namespace Events.WinnerClub;

/// <summary>The day's tasks on the rail of a club machine.</summary>
public sealed class SlotWinnerClubBtn : ContestButton
{
    const int Tasks = 5;

    static WinnerClubManager Club => WinnerClubManager.Instance;

    protected override void Created()
    {
        base.Created();
        Follow(WinnerClubManager.OnUpdataTaskMsg);
    }

    protected override void Update()
    {
        // Membership can end while the machine is open, so it is checked again here.
        if (!WinnerClubManager.IsHaveWinnerClubMemeber()) DestroyButton();
    }

    /// <summary>
    /// Three done tasks show "3/5" and fill 0.6 of the bar.
    /// </summary>
    protected override void Refresh() =>
        Show($"{Club.GetDoneTaskCount()}/{Tasks}", (float)Club.GetDoneTaskCount() / Tasks);

    public override void OnButtonClick() => Club.OpenTaskDialog();
}
