namespace Events.TreasureHunt;

/// <summary>
/// The numbered stone on one of the next eight nodes. While the magic lets the player choose, it takes a tap.
/// </summary>
public sealed class TreasureHunterGameCandidateNodeUI : PlayAnimatorMono
{
    int mNowPosNode;

    /// <summary>The last node of each stretch of the board, and the stone's style there.</summary>
    public List<int> mTexture2DIndexList = [];
    public List<string> mTexture2DList = [];

    protected override void Created()
    {
        base.Created();
        Listen(HuntMsg.ChoiceBegin, () => PlayAnimation("light"));
        Listen(HuntMsg.ChoiceEnd, () => PlayAnimation("idle"));
        Node.OnTap("Button", () =>
            TreasureHunterGameManager.Instance.SelectOneTargetNode(mNowPosNode,
                () => Stage.Bus.Send(HuntMsg.ChoiceEnd)));
    }

    /// <param name="taken">Something lies on it, so its number moves aside.</param>
    public void RefreshNodeData(int posNode, int steps, Node stone, bool taken)
    {
        (mNowPosNode, Node.WorldPosition) = (posNode, stone.WorldPosition);
        Node.Name = FormattableString.Invariant($"Candidate_{steps}");
        Node.Write("Text", steps);
        Node.Write("Side/Text", steps);
        Node.Switch("Text", !taken);
        Node.Switch("Side", taken);
        if (mTexture2DList.ElementAtOrDefault(mTexture2DIndexList.FindIndex(last => last >= posNode)) is { } style)
            Node.Get<Image>("RawImage")!.Style = style;
    }
}
