namespace Game.UI.Tabs;

/// <summary>Also the pages of the shop.</summary>
public enum BtnMessageType
{
    Leaderbroad,
    Rewards,
    Accomplshment,
    Credits,
    Gems,
    Boosters,
    Play,
    Store,
    UI,
    Info,
    CreateClub,
    BrowseClub,
    BrixaClanChatAll,
    BrixaClanChatGifts,
    BrixaClanChest,
    BrixaClanMates,
}

/// <summary>A tab of the one group that all open screens share.</summary>
public class ButtonNode : TabNode<BtnMessageType>
{
    public const string OnBtnMessage = "OnBtnMessage", OnBtnMessageNormalMsg = "OnBtnMessageNormalMsg";

    protected override (string Click, string Press) Messages => (OnBtnMessage, OnBtnMessageNormalMsg);
}

/// <inheritdoc cref="CommonButtonScaleNode"/>
public class ButtonScaleNode : ButtonNode
{
    protected override bool StaysAwake => true;
}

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
