using Game.Actions;

namespace Game.UI.Tips;

/// <summary>A request to show a tip on its channel.</summary>
public sealed class PopupWindowData
{
    /// <summary>Higher ones come first.</summary>
    public int Priority { get; set; }
    public required TipPanel popupWindow { get; init; }

    /// <summary>The event that the tip belongs to.</summary>
    public QMEvent? qMEvent { get; set; }

    /// <summary>Waits at the end of the queue, and closes what shows.</summary>
    public bool NextClose { get; set; }

    /// <summary>May cut a tip short that isn't more important.</summary>
    public bool IsInsert { get; set; } = true;

    /// <summary>The player has tapped for it, and sees it at once.</summary>
    internal bool Tapped { get; set; }
}
