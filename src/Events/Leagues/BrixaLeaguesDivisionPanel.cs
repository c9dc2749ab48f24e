namespace Events.Leagues;

/// <summary>All divisions with their bonuses, the highest first.</summary>
public sealed class BrixaLeaguesDivisionPanel : Component
{
    [Child("List")] ListView list = null!;
    int _level;

    /// <param name="level">The division that is marked as the player's.</param>
    public void Show(int level)
    {
        var divisions = BrixaLeaguesManager.Instance.mDivisions;
        _level = level;
        if (list.Filled) list.Refresh();
        else list.Fill(divisions.Count, (view, index) =>
        {
            var row = view.NewRow("DivisionItem");
            row.Node.Get<Image>()!.Style = divisions.Count - index == _level ? "rowOwn" : "rowStay";
            divisions[^(index + 1)].Show(row.Node);
            return row;
        });
        list.JumpTo(Math.Max(0, divisions.Count - level - 2));
    }
}
