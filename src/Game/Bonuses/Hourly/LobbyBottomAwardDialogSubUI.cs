using Game.Dialogs;

namespace Game.Bonuses.Hourly;

/// <summary>A part of the centre. It keeps no state of its own: four times a second it shows what holds now.</summary>
public abstract class LobbyBottomAwardDialogSubUI : UIDialogSubUI
{
    protected static LobbyBottomAwardMgr Centre => LobbyBottomAwardMgr.Instance;

    public override void OnAwake()
    {
        OnInitUI();
        RefreshUI();
    }

    protected override void Created()
    {
        Listen(LobbyBottomAwardMgr.SuperCoinsMsg, RefreshUI);
        Listen(LobbyBottomAwardMgr.LuckyCoinsMsg, RefreshUI);
        Listen(LobbyBottomAwardMgr.MegaWheelMsg, RefreshUI);
    }

    protected override void Update()
    {
        if (Stage.Clock.Frame % 15 == 0) RefreshUI();
    }
}
