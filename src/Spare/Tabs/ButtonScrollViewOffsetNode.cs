namespace Spare.Tabs;

/// <summary>A tab that moves its panel to its own part of it, as the shop does with its one long row.</summary>
public class ButtonScrollViewOffsetNode : ButtonNode
{
    /// <summary>Broadcast with the part that is in view: its tab lights up, and nothing moves.</summary>
    public const string OnButtonScrollViewOffsetMsg = "OnButtonScrollViewOffsetMsg";

    /// <summary>Where the panel's x is for this tab.</summary>
    public float offset;

    protected override void Created()
    {
        base.Created();
        Listen<BtnMessageType>(OnButtonScrollViewOffsetMsg, OnMessagePressOffset);
    }

    public override void BtnOnClick() => MonoFun.TweenRectTransformPosX(targetPanel, offset, 1);

    public override void OnMessageClick(BtnMessageType btnMessageType)
    {
        if (!Is(btnMessageType)) ShowState(false);
    }

    public void OnMessagePressOffset(BtnMessageType btnMessageType) => ShowState(Is(btnMessageType));

    public override void OnMessagePress(BtnMessageType btnMessageType)
    {
        OnMessagePressOffset(btnMessageType);
        if (Is(btnMessageType)) MonoFun.SetRectTransformPosX(targetPanel, offset);
    }
}
