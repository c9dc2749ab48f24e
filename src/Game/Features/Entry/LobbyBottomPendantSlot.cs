namespace Game.Features.Entry;

/// <summary>
/// The lobby's strip: one pendant in each of its children "Item1", "Item2" and so on, as far as they go. Four stand on
/// either side of the hourly bonus; more move together and shrink.
/// </summary>
public sealed class LobbyBottomPendantSlot : PendantSlot
{
    const int Roomy = 4;

    /// <summary>
    /// From the strip's middle to where a side begins, a side's width, and the least for a full-size pendant.
    /// </summary>
    const float Gap = 158, Side = 464, Crowded = 488, Step = 108;

    float _placedFor;

    public LobbyBottomPendantSlot() => ePendantType = EPendantType.LobbyBottom;

    /// <summary>Below 0 when there are pendants without a place.</summary>
    public int FreePlaces => Node.Children.Count - pendantItemList.Count;

    /// <summary>What a wide window adds on either side.</summary>
    float Spare => (Stage.Size.X - Engine.Layout.ScreenFit.Reference.X) / 2;

    protected override void Created()
    {
        // The conditions of the configured ones may have changed since the last visit.
        PendantManager.Instance.InitConfig();
        base.Created();
    }

    protected override void LateUpdate()
    {
        if (_placedFor != Spare) Place();
    }

    protected override void Place()
    {
        _placedFor = Spare;
        var perSide = Math.Max(Roomy, Math.Min(pendantItemList.Count + 1, Node.Children.Count) / 2);
        var (gap, side) = perSide > Roomy ? (Gap - (Crowded - Side) / 2, Crowded + Spare) : (Gap, Side);
        var step = side / perSide;
        foreach (var (i, item) in pendantItemList.Index())
        {
            var place = Node.Find($"Item{i + 1}");
            if (item.Node.Parent != place) item.SetMyParent(place);
            if (place == null) continue;
            item.Node.GetOrAdd<ChangeColor>();
            var (x, scale) = (i < perSide ? i * step - side - gap : (i - perSide) * step + gap,
                Math.Min(1, step / Step));
            place.LocalPosition = new(x + step / 2, (scale - 1) * place.Size.Y / 2);
            place.Scale = new(scale);
            item.Get<LobbyIndieGameButton>()?.OnAfterSetPendant();
        }
    }
}
