using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>Says that the Ultra Bet is open: when it opens, and in each machine that is entered meanwhile.</summary>
public sealed class UltraBetTip : AniTipPanel
{
    protected override void Created()
    {
        base.Created();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnShowUltraBetTip);
        Listen("OnSceneInit", OnShowUltraBetTip);
    }

    void OnShowUltraBetTip()
    {
        if (!UltraBetManager.Instance.IsOpenUltraBet()) return;
        CloudReport.LogEvent("OpenUltraBet");
        ShowAniTipsPane();
    }
}
