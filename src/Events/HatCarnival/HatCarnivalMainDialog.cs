using System.Collections;

namespace Events.HatCarnival;

/// <summary>The booth with the hats that the player has seen.</summary>
public sealed class HatCarnivalMainDialog : UIDialog
{
    /// <summary>Seconds for each new hat.</summary>
    const double Hop = 0.3;

    List<HatCarnivalScoreItem> mHatCarnivalScoreItems = [];

    static HatCarnivalManager Hats => HatCarnivalManager.Instance;

    public override void InitUI()
    {
        mHatCarnivalScoreItems = [.. Node.GetAllBelow<HatCarnivalScoreItem>()];
        foreach (var slot in mHatCarnivalScoreItems.Take(Hats.mHatScore - Hats.mAddScore)) slot.PlayAnimation("idle");
        base.InitUI();
        if (Hats.GetScoreProgress() >= 1) Node.Write("ContentPanel/Says/Text", "You have won every hat!");
        Listen(HatCarnivalManager.MainCloseMsg, Close);
    }

    public void Begin(bool isScoreAward) => this.LeadOn(0.4, isScoreAward ? OnCollectScore : OnNormal);

    void OnNormal()
    {
        // Nothing follows any more that a key could skip.
        if (!Hats.CheckNowCollectReward()) MainButton = BtnClose?.Node;
        else if (Hats.mIsPay) Hats.OpenRewardDialog();
        else Hats.OpenFreeRewardDialog();
    }

    void OnCollectScore()
    {
        // Before the score dialog forgets which are new.
        var slots = mHatCarnivalScoreItems.Take(Hats.mHatScore).Skip(Hats.mHatScore - Hats.mAddScore).ToList();
        Hats.OpenScoreDialog(() =>
        {
            if (Destroyed) return;
            Run(HangUp(slots));
            // From the first hat on: what the player opens while they are hung up has its turn first.
            this.LeadOn(Hop * slots.Count + 1, OnNormal);
        });
    }

    IEnumerator HangUp(List<HatCarnivalScoreItem> slots)
    {
        foreach (var slot in slots)
        {
            yield return Wait.Seconds(Hop);
            slot.PlayAnimation("in");
            AudioEntity.Instance.PlayEffect("Hop");
        }
    }
}
