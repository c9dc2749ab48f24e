namespace Events.Bingo;

/// <summary>Says at the entry buttons which level opens the event.</summary>
public sealed class BingoGameLockTip : CommonAniTipPanel
{
    protected override void Created()
    {
        base.Created();
        MonoFun.FindTextAndSetText(Node, "Animation/Text",
            $"REACH LEVEL {BingoGameManager.Instance.GetLevelLimit()} TO UNLOCK");
    }
}
