namespace Events.Medals.Bonus;

/// <summary>Sums up what the boxes have paid; its button shows the sum.</summary>
public sealed class MedalBonusPrizePanel : Component
{
    bool isOpen;

    protected override void Created() =>
        Node.OnTap("BtnPrize", () => Node.Get<CommonAniTipPanel>("AwardTipPanel")!.OnCommonAniTipButtonClick());

    public void RefreshAward(List<AwardNode> awards)
    {
        var gameAward = Node.GetAbove<MedalBonusGameDialog>()!.gameAward;
        foreach (var award in awards)
        {
            if (gameAward.Find(held => held.Type == award.Type) is { } same) same.Count += award.Count;
            else gameAward.Add(award);
        }
        Node.Write("AwardTipPanel/Animation/Text", "");
        AwardRow.Fill(Node, "AwardTipPanel/Animation/AwardPanel", gameAward);
    }

    /// <summary>The first prize to arrive says where to look.</summary>
    public void OnArrived()
    {
        MonoFun.FindAnimatorSetTrigger(Node, "BtnPrize", "hit");
        if (!isOpen) Node.Get<CommonAniTipPanel>("SeeMorePanel")?.OnOpenAniTipButtonClick();
        isOpen = true;
    }
}
