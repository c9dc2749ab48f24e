namespace Events.Medals.Bonus;

/// <summary>The picks that are left.</summary>
public sealed class MedalPickLeftText : Component
{
    /// <summary>With the word behind the number.</summary>
    public bool IsShowFormat;

    protected override void Created()
    {
        Listen(MedalManager.OnBonusGameRefreshMsg, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var picks = MedalManager.Instance.pickCount;
        Node.Write("", IsShowFormat ? MedalManager.Picks(picks) : $"{picks}");
    }
}
