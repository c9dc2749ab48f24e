using System.Collections;

namespace Events.HatCarnival;

/// <summary>The booth with the hats that the player has seen.</summary>
public sealed class HatCarnivalMainDialog : UIDialog
{
    List<HatCarnivalScoreItem> mHatCarnivalScoreItems = [];

    static HatCarnivalManager Hats => HatCarnivalManager.Instance;

    public override void InitUI()
    {
        mHatCarnivalScoreItems = [.. Node.GetAllBelow<HatCarnivalScoreItem>()];
        foreach (var slot in mHatCarnivalScoreItems.Take(Hats.mHatScore - Hats.mAddScore)) slot.PlayAnimation("idle");
        base.InitUI();
        Listen(HatCarnivalManager.MainCloseMsg, Close);
    }

    public void Begin(bool isScoreAward) => this.LeadOn(0.4, isScoreAward ? OnCollectScore : OnNormal);

    void OnNormal()
    {
        if (!Hats.CheckNowCollectReward()) return;
        if (Hats.mIsPay) Hats.OpenRewardDialog();
        else Hats.OpenFreeRewardDialog();
    }

    void OnCollectScore()
    {
        // Before the score dialog forgets which are new.
        var slots = mHatCarnivalScoreItems.Take(Hats.mHatScore).Skip(Hats.mHatScore - Hats.mAddScore).ToList();
        Hats.OpenScoreDialog(() =>
        {
            if (!Destroyed) Run(HangUp(slots));
        });
    }

    IEnumerator HangUp(List<HatCarnivalScoreItem> slots)
    {
        foreach (var slot in slots)
        {
            yield return Wait.Seconds(0.3);
            slot.PlayAnimation("in");
            AudioEntity.Instance.PlayEffect("Hop");
        }
        this.LeadOn(1, OnNormal);
    }
}
