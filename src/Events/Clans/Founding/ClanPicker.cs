namespace Events.Clans.Founding;

/// <summary>A field of the form that two arrows step through.</summary>
public abstract class ClanPicker : Component
{
    [Child("ContentPanel/BtnLeft")] Button btnLeft = null!;
    [Child("ContentPanel/BtnRight")] Button btnRight = null!;

    int currentTableIndex;

    protected abstract int First { get; }
    protected abstract int Last { get; }

    /// <summary>Shows a choice and writes it into the form.</summary>
    protected abstract void Choose(int index);

    protected override void Created()
    {
        Node.OnTap("BtnInfo", Node.ToggleTip);
        btnLeft.Clicked.Add(() => OnClickTable(currentTableIndex - 1));
        btnRight.Clicked.Add(() => OnClickTable(currentTableIndex + 1));
        OnClickTable(First);
    }

    void OnClickTable(int index)
    {
        Choose(currentTableIndex = Math.Clamp(index, 0, Last));
        (btnLeft.Interactable, btnRight.Interactable) = (currentTableIndex > 0, currentTableIndex < Last);
    }
}
