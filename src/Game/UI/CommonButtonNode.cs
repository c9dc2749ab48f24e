using Engine.Graphics;

namespace Game.UI;

public enum CommonBtnMessageType
{
    BrixaClanCreateClub,
    BrixaClanBrowseClub,
    BrixaClanChatAll,
    BrixaClanChatGifts,
    BrixaClanChest,
    BrixaClanMates,
    BrixaClanChatMission,
    MachineLeaderboardWeek,
    MachineLeaderboardWorld,
    MachineLeaderboardPersonal,
    MachineLeaderboadrMedal,
    PersonalMain,
    PersonalProps,
    PersonalGifts,
    PersonalPuzzles,
    PersonalMedal,
    PersonalAvatar,
    PersonalAvatarFrame,
    BrixaLeaguesLeague,
    BrixaLeaguesAward,
    BrixaLeaguesDivision,
}

/// <summary>
/// One tab of a group. A click broadcasts the tab; all buttons of the group hear it, and each of them shows or hides its
/// own panel. Two groups that are open at once need two message names.
/// </summary>
public abstract class TabNode : PlayAnimatorMono
{
    public Node? targetPanel;
    public CommonBtnMessageType myMessageType;
    public string OnCommonBtnMsg = "OnCommonBtnMsg";

    /// <summary>Broadcast by code that selects a tab.</summary>
    public string OnCommonBtnPressMsg = "OnCommonBtnPressMsg";

    protected Action? OnBtnClickCallBack;

    protected override void Created()
    {
        base.Created();
        MonoFun.FindButtonAndSetOnClick(Node, "", () => BtnOnClick());
        Stage.Bus.Listen<CommonBtnMessageType>(OnCommonBtnMsg, OnMessageClick);
        Stage.Bus.Listen<CommonBtnMessageType>(OnCommonBtnPressMsg, OnMessagePress);
    }

    protected override void Gone()
    {
        Stage.Bus.Forget<CommonBtnMessageType>(OnCommonBtnMsg, OnMessageClick);
        Stage.Bus.Forget<CommonBtnMessageType>(OnCommonBtnPressMsg, OnMessagePress);
    }

    public virtual void BtnOnClick()
    {
        Stage.Bus.Send(OnCommonBtnMsg, myMessageType);
        Select();
    }

    /// <summary>Another tab was chosen.</summary>
    public virtual void OnMessageClick(CommonBtnMessageType btnMessageType)
    {
        if (btnMessageType != myMessageType) Leave();
    }

    /// <summary>Code chose a tab.</summary>
    public virtual void OnMessagePress(CommonBtnMessageType btnMessageType)
    {
        if (btnMessageType == myMessageType) Select();
    }

    public virtual void SetBtnOnClickCallBack(Action? callBack) => OnBtnClickCallBack = callBack;

    protected abstract void Select();
    protected abstract void Leave();

    protected virtual void ShowPanel(bool show) => MonoFun.SetSceneObject_Active(targetPanel, show);
}

/// <summary>A tab that changes its picture. Without a picture for a state it leaves that state to others.</summary>
public class CommonButtonNode : TabNode
{
    /// <summary>Pictures or style records of the two states.</summary>
    public string normal = "", press = "";

    [Set] protected Image? btnImage;

    protected override void Created()
    {
        btnImage ??= Get<Image>();
        base.Created();
    }

    protected override void Select()
    {
        if (press == "") return;
        SetImageSprite(press);
        ShowPanel(true);
        OnBtnClickCallBack?.Invoke();
    }

    protected override void Leave()
    {
        if (normal == "") return;
        SetImageSprite(normal);
        ShowPanel(false);
    }

    protected void SetImageSprite(string sprite)
    {
        if (!btnImage.Exists()) return;
        if (btnImage.Style != "") btnImage.Style = sprite;
        else btnImage.Picture = sprite;
    }
}

/// <summary>A tab whose panel stays awake while it is away: shrunk to nothing, it still loads and listens.</summary>
public class CommonButtonScaleNode : CommonButtonNode
{
    static readonly System.Numerics.Vector2 ZeroOne = new(0.001f);

    public override void OnMessagePress(CommonBtnMessageType btnMessageType)
    {
        OnMessageClick(btnMessageType);
        base.OnMessagePress(btnMessageType);
    }

    protected override void ShowPanel(bool show) => SetTargetPanelScale(show ? new(1) : ZeroOne);

    protected void SetTargetPanelScale(System.Numerics.Vector2 scale)
    {
        if (targetPanel.Exists()) targetPanel.Scale = scale;
    }
}

/// <summary>A tab that plays a trigger for each state.</summary>
public class CommonButtonAnimatorNode : TabNode
{
    public string normal = "", press = "";

    public override void OnMessagePress(CommonBtnMessageType btnMessageType)
    {
        OnMessageClick(btnMessageType);
        if (press != "") base.OnMessagePress(btnMessageType);
    }

    protected override void Select()
    {
        PlayAnimation(press);
        ShowPanel(true);
        OnBtnClickCallBack?.Invoke();
    }

    protected override void Leave()
    {
        PlayAnimation(normal);
        ShowPanel(false);
    }

    protected void SetImageSprite(string trigger) => PlayAnimation(trigger);
}
