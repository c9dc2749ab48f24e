/*
 * Keeps the free spin panel up to date from messages on the bus, so the senders need no reference
 * to it. One message shows or hides it, one brings the multiplier for the door and its text, and
 * one plays the hit animation.
 */
namespace Themes.Wheels.ZivizIzidava;

/// <summary>Tells the multiplier during free spins, in place of the three doors.</summary>
public class ZivizIzidavaFreespinPanel : CommonFreespinPanel
{
    public const string OnZivizIzidavaHitCoinsMsg = nameof(OnZivizIzidavaHitCoinsMsg),
        OnFreespinMultiplierMsg = nameof(OnFreespinMultiplierMsg);

    [Child("Free/Symbol")] Image door = null!;
    [Child("Free/Symbol/Text")] Label freespinm = null!;

    protected override void Created()
    {
        base.Created();
        Listen<bool>(SlotControllerConstants.ShowMachineFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int>(OnFreespinMultiplierMsg, OnFreespinMultiplier);
        Listen(OnZivizIzidavaHitCoinsMsg, PlayHitAnimation);
    }

    public override void OnShowFreespinPanelMsg(bool flag)
    {
        base.OnShowFreespinPanelMsg(flag);
        // Sound and entrance belong to showing alone; for hiding, the base class has done the
        // work.
        if (!flag) return;
        AudioEntity.Instance.PlayEffect("FreespinPanel");
        MonoFun.FindAnimatorSetTrigger(freespinPanel, "", "in");
    }

    /// <summary>
    /// Writes the spins left and leaves out the total: 7 of 12 reads 7.
    /// </summary>
    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");

    // The red door alone multiplies.
    void OnFreespinMultiplier(int m) =>
        (freespinm.Text, door.Picture) = ($"x{m}", $"ZivizIzidavaDoor:{(m > 1 ? "ruby" : "jade")}");

    /// <summary>
    /// Triggers the Symbol child, which holds the door and its multiplier.
    /// </summary>
    void PlayHitAnimation() => MonoFun.FindAnimatorSetTrigger(freespinPanel, "Symbol", "bigwin");
}
