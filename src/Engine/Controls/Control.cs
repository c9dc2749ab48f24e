using Engine.Graphics;
using Engine.Input;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// Something to tap. Two switches rule it: <see cref="Component.Enabled"/> silences it without a change of its look, as
/// guards against a second tap do; <see cref="Interactable"/> also shows that it is off.
/// </summary>
public abstract class Control : Component, IPressable, ISelectable
{
    bool _interactable = true;

    [Set]
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (HasNode) ShowState();
        }
    }

    /// <summary>Whether a tap would do something now: shown, on, and in no group that is switched off.</summary>
    public bool Reacts
    {
        get
        {
            if (!Running || !_interactable) return false;
            for (var at = Node; at != null; at = at.Parent)
                if (at.Get<Group>() is { Running: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Brings the look in line with <see cref="Interactable"/> and whatever else it shows.</summary>
    protected virtual void ShowState() { }

    public virtual void OnPress(Touch touch) { }
    public virtual void OnRelease(Touch touch) { }
    public virtual void OnClick(Touch touch) { }
    public virtual void OnSelect() { }
    public virtual void OnDeselect() { }
    public virtual void OnSubmit() { }
    public virtual bool OnKey(Key key) => false;
    public virtual void OnText(string text) { }
}
