using Engine.Controls;
using Game.Dialogs;

namespace Game.Features.Kit;

/// <summary>
/// Says that spins have earned a game card. The switch "ContentPanel/BtnSwitch" turns the notice off.
/// </summary>
public class IndieGameStartDialog : EventNoticeDialog
{
    /// <summary>Under which the switch is stored; the event's button beside the reels names the same.</summary>
    public string preference = "";

    public IndieGameStartDialog() => opens = EventDoor.Main;

    public static bool IsWanted(string preference) => preference != "" && SharedPrefs.GetInt(preference, 1) != 0;

    internal override bool WantsQuiet => true;

    public override void InitUI()
    {
        base.InitUI();
        if (preference == "" || Node.Get<Toggle>("ContentPanel/BtnSwitch") is not { } toggle) return;
        toggle.SetQuietly(IsWanted(preference));
        toggle.Changed.Add(on => SharedPrefs.SetInt(preference, on ? 1 : 0));
    }

    protected override void Accept()
    {
        Manager?.SetShowStartDialogTime();
        base.Accept();
    }
}
