using Engine.Input;
using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>A switch. Its children "On" and "Off" are shown by turns, unless others are named.</summary>
public class Toggle : Control
{
    bool _isOn;

    /// <summary>Raised by taps and by code alike, when the value differs.</summary>
    public Signal<bool> Changed { get; set; } = new();

    /// <summary>Of the toggles in one group at most one is on.</summary>
    [Set] public ToggleGroup? Group { get; set; }

    /// <summary>Shown while it is on.</summary>
    [Set] public Node? On { get; set; }

    /// <summary>Shown while it is off.</summary>
    [Set] public Node? Off { get; set; }

    [Set]
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            if (!value && Running && Group.Exists() && !Group.AllowNone && Group.Chosen == this) return;
            _isOn = value;
            if (!HasNode) return;
            ShowState();
            if (value && Running && Group.Exists()) Group.Choose(this);
            if (_isOn == value) Changed.Raise(value);
        }
    }

    /// <summary>Sets the value without telling anyone.</summary>
    public void SetQuietly(bool value)
    {
        _isOn = value;
        if (HasNode) ShowState();
    }

    protected override void Created()
    {
        On ??= Node.Find("On");
        Off ??= Node.Find("Off");
        ShowState();
    }

    protected override void Shown()
    {
        if (Group.Exists()) Group.Join(this);
    }

    protected override void Hidden()
    {
        if (Group.Exists()) Group.Leave(this);
    }

    protected override void ShowState()
    {
        if (On.Exists()) On.ActiveSelf = _isOn;
        if (Off.Exists()) Off.ActiveSelf = !_isOn;
    }

    public override void OnClick(Touch touch)
    {
        if (Reacts) IsOn = !IsOn;
    }

    public override void OnSubmit()
    {
        if (Reacts) IsOn = !IsOn;
    }
}
