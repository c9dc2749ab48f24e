/*
 * Splits the daily task's description at its marks, sets the pieces around the icons, and checks
 * the level limit on acceptance unless the task is ready to collect.
 */
namespace Events.Bingo;

/// <summary>The task of the day. In its description "#" stands for a ball and "&amp;" for a card.</summary>
public sealed class BingoGameDashDialog : DashDialog
{
    [Child("ContentPanel/DesPanel")] Node description = null!;

    static BingoGameManager Bingo => BingoGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        description.ActiveSelf = Bingo.GetDailyTask() != null;
        if (Bingo.GetDailyTask() is not { } task) return;
        Node.Switch("ContentPanel/Text", false);
        var parts = task.desc.Split('#', '&');
        var goal = $"<color=#{goalColour}>{Utilities.AbbreviateNumber(task.targetNum)}</color>";
        description.Write("Content1", parts[0].Replace("{0}", goal));
        // "Get {0} # on & now" gives three pieces: the last goes to Content3 and the middle one to
        // Content2. With a single mark the second piece goes to Content3 and the card stays
        // hidden.
        Show("BingoBrixa", "Content3", parts.Length > 1 ? parts[Math.Min(parts.Length - 1, 2)] : null);
        Show("BingoCard", "Content2", parts.Length > 2 ? parts[1] : null);
    }

    protected override void Accept()
    {
        // A missing task also compares unequal to true, so it takes the limit check and the trace.
        if (Bingo.GetDailyTask()?.IsTaskCollect() != true)
        {
            if (Bingo.CheckLimitLevel()) return;
            ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        }
        base.Accept();
    }

    /// <summary>
    /// Null hides icon and label; an empty piece, as when a mark ends the text, keeps the icon and
    /// hides only the label.
    /// </summary>
    void Show(string icon, string label, string? words)
    {
        description.Switch(icon, words != null);
        description.Switch(label, !string.IsNullOrEmpty(words));
        description.Write(label, words ?? "");
    }
}
