/*
 * Shows how far the player is from super free spins, from the counter and the least bet in the
 * rules. RefreshUI chooses between three looks: the flag during super free spins, the lock when
 * the bet is too low, and otherwise the lights. It also remembers the bet that OnClick asks for.
 */
namespace Themes.Cards;

/// <summary>
/// Under the card: five lights to the super free spins. A bet that doesn't count locks them; a tap raises it.
/// </summary>
public sealed class RazurEderoFreespinSpinTypePanel : PlayAnimatorMono, Engine.Input.IPressable
{
    [Child("Lights")] Node lights = null!;
    [Child("Lock")] Node mSuperFreespinLockObj = null!;
    [Child("Lock/Text")] Label lockText = null!;
    [Child("Flag")] Node flag = null!;
    [Child("Name")] Node title = null!;
    [Child("Sparks")] Node sparks = null!;
    long _least;

    /// <summary>
    /// Clamped, so an index past the last light gives the last one; the node needs at least one
    /// child.
    /// </summary>
    public Node Light(int index) => lights.Children[Math.Clamp(index, 0, lights.Children.Count - 1)];

    public void RefreshUI(RazurEderoMachineData data)
    {
        // A counter of 3 lights the indexes 0, 1 and 2.
        foreach (var (index, light) in lights.Children.Index()) light.Get<Lamp>()!.Lit = index < data.mFreespinCounter;
        var super = RazurEderoMachineData.IsInSuperFreespin;
        var locked = !super && !data.IsUnlockSuperFreespin();
        Fade.Switch(flag, super);
        Fade.Switch(mSuperFreespinLockObj, locked);
        foreach (var node in (Node[])[sparks, title, lights]) Fade.Switch(node, !super && !locked);
        lockText.Text = $"BET {Utilities.AbbreviateNumber(_least = data.GetEnableBoth())} FOR SUPER SPINS";
    }

    public void OnHit(RazurEderoMachineData data)
    {
        PlayAnimation("hit");
        RefreshUI(data);
    }

    public void OnSuperFreespinTrigger()
    {
        AudioEntity.Instance.PlayEffect("SuperFreespinTrigger");
        PlayAnimation("play");
    }

    public void OnClick(Engine.Input.Touch touch) => SlotController.Current?.RaiseBet(_least);
}
