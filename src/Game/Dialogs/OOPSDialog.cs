using Engine.Controls;

namespace Game.Dialogs;

/// <summary>The game can't go on; its buttons lead to a fresh start and to the support.</summary>
public sealed class OOPSDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnRefresh = null;

    public override void InitUI()
    {
        base.InitUI();
        ThirdPartyTraceManager.Instance.TraceKeyEvent("T0OFF", new Dictionary<string, string>
        {
            ["U"] = AccountManager.Instance.uid, ["H"] = "0", ["Z"] = "0", ["G"] = "0", ["M"] = "0", ["GameID"] = "0",
        });
        BtnRefresh?.Clicked.Add(() => INotices.Current.LoadLoadingScene());
    }
}
