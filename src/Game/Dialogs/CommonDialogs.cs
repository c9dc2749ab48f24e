using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>Holds all touches while a request runs. Its picture comes only after half a second, so short waits don't flicker.</summary>
public class WaitingDailogBase : UIDialog
{
    [Child("BgImage")] Node? BgImage;

    public override void InitUI()
    {
        base.InitUI();
        if (BgImage == null) return;
        BgImage.ActiveSelf = false;
        AddDelayAction(0.5f, () => BgImage.ActiveSelf = true);
    }
}

public sealed class WaitingDailog : WaitingDailogBase
{
    /// <summary>Closes every waiting dialog.</summary>
    public const string CloseMessage = "CloseWaittingDialogMsg";

    public override void InitUI()
    {
        base.InitUI();
        // The answer may be quicker than the way in.
        Listen(CloseMessage, ForceClose);
    }
}

/// <summary>A notice whose opener fills it and says what its button does.</summary>
public class ErrorDialogBase : UIDialog
{
    [Child("ContentPanel/Title")] public Label TitleText = null!;
    [Child("ContentPanel/Text")] public Label ContentText = null!;
    [Child("ContentPanel/BtnAccept")] public Button ActionButton = null!;
    [Child("ContentPanel/BtnAccept/Text")] public Label ActionButtonText = null!;
}

public sealed class ErrorDialog : ErrorDialogBase;

/// <summary>News from the server in place of the game, such as maintenance. Closing it starts the game anew.</summary>
public sealed class UserNoticeDialog : RestartDialog
{
    [Child("ContentPanel/Title")] Label mTitle = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] Label mText = null!;
    [Child("ContentPanel/ScrollView")] ScrollView view = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept.Clicked.Add(() => Close());
        if (paras.ContainsKey("notice")) InitContent(paras);
    }

    /// <param name="content">The reply with its "notice".</param>
    public void InitContent(Dict content)
    {
        mTitle.Text = DictionaryUtil.GetStringValue(content, "", "notice", "title");
        mText.Text = DictionaryUtil.GetStringValue(content, "", "notice", "content");
        view.NormalisedPosition = new(0, 1);
    }
}

/// <summary>A notice whose button closes it.</summary>
public class PlainNoticeDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept?.Clicked.Add(() => Close());
    }
}

/// <summary>What was typed in can't be taken.</summary>
public sealed class InputFailedDialog : PlainNoticeDialog;

/// <summary>Stands in for an advert where no network has one. Whoever opens it says what for.</summary>
public sealed class TestRewardDialog : PlainNoticeDialog
{
    [Child("ContentPanel/Text")] public Label Text = null!;
}

/// <summary>Something new has come into the machine.</summary>
public sealed class ItemAddDialog : UIDialog;

/// <summary>An offer of an activity that runs out. Its button leads to the shop.</summary>
public class NormalActivityDialog : UIDialog
{
    public string expireText3_format = "Promotion Ends in:{0}";

    [Child("ContentPanel/Text")] protected Label? expireText3;
    [Child("ContentPanel/BtnAccept")] protected Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        SetBtnAcceptOnClick();
    }

    public virtual void SetBtnAcceptOnClick() => BtnAccept?.Clicked.Add(() =>
    {
        MonoFun_Slot.OpenShopWithAction(Node, Node.Name);
        Close();
    });

    public virtual string GetTimeText() => expireText3_format;

    protected override void Shown()
    {
        base.Shown();
        if (expireText3 != null && qmAction != null && EventManager.Instance.GetSeverEventByID(qmAction.eventID) is { } activity)
            CountdownText.Start(expireText3.Node, "", activity.GetExpireDateTime(), format: GetTimeText(), form: TimeForm.DaysUpper);
    }
}

/// <summary>The end of an activity: its button collects the coins that the action brings.</summary>
public class NormalSettlementDialog : UIDialog
{
    [Child("ContentPanel/CoinsText")] protected Label? CoinsText;
    [Child("ContentPanel/BtnAccept")] protected Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        if (BtnAccept == null) return;
        if (DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction") is { } info && QMActionManager.getInstance().CreateQMAction(info) is AddCoin award)
        {
            award.eventID = qmAction!.eventID;
            if (CoinsText != null) CoinsText.Text = Utilities.ThousandSeparatorNumber(award.count);
            MonoFun.SetButtonOnClick(BtnAccept, () =>
            {
                award.SetOwnerName(BtnAccept.Node.Name).SetOwner(BtnAccept.Node);
                award.doAction();
                Close();
            });
        }
        else BtnAccept.Clicked.Add(() => Close());
    }
}
