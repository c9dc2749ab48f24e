using Engine.Animation;

namespace Themes.Classic;

/// <summary>The view climbs to the top of the stair, where the winning line stands; so it does in the dialog.</summary>
public class DodoVezoverOnJackpotProcess : OnJackpotProcess
{
    const float Lit = 1, Climb = 3.5f, Descent = 0.9f;

    public List<Animator> mCameraList = [];

    /// <summary>Holds the images "SymbolNumber1" to "SymbolNumber3".</summary>
    public Node? summit;

    public void SetCameraAnimation(string trigger)
    {
        foreach (var camera in mCameraList) camera.Trigger(trigger);
    }

    public override void SetJackpotText()
    {
        base.SetJackpotText();
        ShowTop();
    }

    public override void OnSpinStart()
    {
        base.OnSpinStart();
        ShowTop();
    }

    public override void OnGameEnd()
    {
        SetCameraAnimation("Down");
        this.After(Descent, base.OnGameEnd);
    }

    protected override float OnJackpotLit(int index)
    {
        Sounds.PlayEffect("JackpotTrigger");
        ShowLine(summit);
        this.After(Lit, () => SetCameraAnimation("Up"));
        return Lit + Climb;
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index) =>
        ShowLine(dialog.Node.Find("SettlementPanel/Winners"));

    // The top jackpot is a fixed award: no pool adds to it.
    void ShowTop()
    {
        if (machineController.machineData is DodoVezoverMachineData data)
            SetJackpotText(0, (long)((double)data.lineAward * Bet / Coins), 0);
    }

    void ShowLine(Node? holder)
    {
        var data = machineController.machineData;
        foreach (var (place, value) in (data.awardResult.GetJackpotWinAwardPayLine()?.awardSymbolValue ?? []).Index())
            holder?.Get<Image>($"SymbolNumber{place + 1}")?.Picture =
                data.itemManager.getSymbolInfo(value)?.getStringValue("Picture", "") ?? "";
    }
}
