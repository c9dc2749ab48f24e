/*
 * Labels a door with its spins and multiplier, and handles a click on it.
 */
namespace Themes.Wheels.ZivizIzidava;

/// <summary>A door with free spins behind it.</summary>
public class ZivizIzidavaBonusItem : SelectButton
{
    public virtual void InitUI(MachineData data, int f, int m)
    {
        Write("SpinCount", $"{f}");
        Write("Multiplier", $"x{m}");
    }

    public override void OnClickGetCoins()
    {
        if (Get<Button>() is not { Enabled: true }) return;
        // Disabled on all doors before anything plays, so a further click stops at the check
        // above.
        foreach (var door in selectBonusDialog!.selectButtons) door.Get<Button>()!.Enabled = false;
        // The index counts from 0 but the triggers from 1: door 0 plays Start1.
        MonoFun.FindAnimatorSetTrigger(Node.Parent, "", $"Start{index + 1}");
        AudioEntity.Instance.PlayEffect("BtnStart");
        base.OnClickGetCoins();
    }

    protected void Write(string label, string text) => Node.Get<Label>(label)!.Text = text;
}
