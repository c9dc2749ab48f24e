namespace Events.Cooking;

/// <summary>One prize of a band; it is ticked while it is the pick.</summary>
public sealed class CookingMasterChooseRankAwardItem : PlayAnimatorMono
{
    [Child("AwardNodeUI")] AwardItemUI awardItemUI = null!;

    int itemIndex = -1;

    /// <summary>Its place in the band.</summary>
    public int index;

    protected override void Created()
    {
        base.Created();
        Listen<int, int>(CookingMsg.Chosen, OnChoose);
    }

    public void InitAwardItemUI(int band, Dict award, bool reached, Action click)
    {
        itemIndex = band;
        Node.OnTap("", click);
        awardItemUI.AwardItemUIInit(AwardNodeManager.CreateAwardNodeByDict(award));
        PlayAnimation(reached ? "normal" : "far");
    }

    public void OnChoose(int item, int choose)
    {
        if (item == itemIndex) PlayAnimation(choose == index ? "choice" : "normal");
    }
}
