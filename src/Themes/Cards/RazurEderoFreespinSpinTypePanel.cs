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

    public Node Light(int index) => lights.Children[Math.Clamp(index, 0, lights.Children.Count - 1)];

    public void RefreshUI(RazurEderoMachineData data)
    {
        foreach (var (index, light) in lights.Children.Index()) light.Get<Lamp>()!.Lit = index < data.mFreespinCounter;
        flag.ActiveSelf = RazurEderoMachineData.IsInSuperFreespin;
        mSuperFreespinLockObj.ActiveSelf = !flag.ActiveSelf && !data.IsUnlockSuperFreespin();
        sparks.ActiveSelf = title.ActiveSelf = lights.ActiveSelf = !flag.ActiveSelf
            && !mSuperFreespinLockObj.ActiveSelf;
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
