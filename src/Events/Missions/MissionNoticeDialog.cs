using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Pass;

namespace Events.Missions;

/// <summary>A notice whose button leads to a tab of the missions window.</summary>
public class MissionNoticeDialog : EventNoticeDialog
{
    /// <summary>Empty leaves it to <see cref="EventNoticeDialog.opens"/>.</summary>
    public string tab = "";

    protected override DateTime? End => tab switch
    {
        MissionMainPanelDialog.Pass when MissionPassManager.Instance.hasPlayerDataFlag =>
            MissionPassManager.Instance.EndDateTime,
        MissionMainPanelDialog.Diamond => MissionDiamondChallengeManager.Instance.GetExpireDateTime(),
        _ => base.End,
    };

    public override void InitUI()
    {
        base.InitUI();
        var pass = MissionPassManager.Instance;
        Node.Write("ContentPanel/Level", pass.GetCurrentChallengeLevel());
        if (pass.UnlockAndLvUpList.Select(MissionPassManager.SkuOf).FirstOrDefault() is { } offer)
            Node.Write("ContentPanel/Price", $"ONLY {offer.PriceText}");
        // The mission that has reached the pass's last level may have come with automatic spins.
        LeftAlone.Tap(this, BtnClose!);
    }

    protected override void Follow(string source)
    {
        if (tab == "") base.Follow(source);
        else if (MissionMainPanelDialog.IsOpen(MissionMainPanelDialog.Daily)) MissionMainPanelDialog.Open(tab);
    }
}
