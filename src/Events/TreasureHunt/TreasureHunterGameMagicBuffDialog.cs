using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>
/// The three things that the magic can do. They are locked until its meter is full, and where they would do nothing.
/// </summary>
public sealed class TreasureHunterGameMagicBuffDialog : UIDialog
{
    [Child("ContentPanel/Slider")] SmoothBar bar = null!;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        bar.SetValue(Hunt.GetMagicBuffProgress());
        bar.Node.Write("Text", Hunt.GetMagicBuffProgressText());
        // The last node can't be chosen, so just before it there is nothing to choose from.
        Offer(0, Hunt.mNowNode + 1 < Hunt.NodeCount, () =>
        {
            Close();
            Stage.Bus.Send(HuntMsg.ChoiceBegin);
        });
        Offer(1, Hunt.CanPlaceBoxes, () => Conjure("NewTreasure"));
        Offer(2, Hunt.CanRaiseBoxes, () => Conjure("TreasureUpgrade"));
        if (Hunt.ShowMagicBuffFX) Hunt.PlaySound("buff");
    }

    void Offer(int index, bool possible, Action chosen)
    {
        var card = Node.Find("ContentPanel/Choices")!.Children[index];
        var (look, button) = (card.Get<PlayAnimatorMono>()!, card.Get<Button>("BtnAccept")!);
        var open = possible && Hunt.IsMagicFull;
        look.PlayAnimation(open ? Hunt.GetMagicBuffItemAniTrigger() : "lock");
        if (Hunt.ShowMagicBuffFX && open) this.After(0.4f + 0.15f * index, () => look.PlayAnimation("unlock"));
        button.Interactable = open;
        button.Clicked.Add(() =>
        {
            if (MUIDisplayState == UIDisplayState.Normal && !Hunt.IsRequesting) chosen();
        });
    }

    void Conjure(string item) => Hunt.Conjure(item, () => this.Living()?.ForceClose());

    protected override void Gone()
    {
        base.Gone();
        Session.Current.Find<TreasureHunterGameManager>()?.CheckResetShowMagicBuffFX();
    }
}
