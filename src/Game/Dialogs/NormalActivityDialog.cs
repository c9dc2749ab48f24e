/*
 * Wires the offer's button in InitUI and starts its countdown in Shown, from the server event
 * whose ID the opening action carries.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;

namespace Game.Dialogs;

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

    /// <summary>
    /// The countdown puts the remaining time where {0} stands, so an override should keep that
    /// placeholder.
    /// </summary>
    public virtual string GetTimeText() => expireText3_format;

    protected override void Shown()
    {
        base.Shown();
        var activity = EventManager.Instance.GetSeverEventByID(qmAction?.eventID);
        // Without a matching event the time bar is hidden and no countdown starts, but the offer
        // and its button still work.
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/TimeBar", activity != null);
        if (expireText3 != null && activity != null)
            CountdownText.Start(expireText3.Node, "", activity.GetExpireDateTime(), format: GetTimeText(),
                form: TimeForm.DaysUpper);
    }
}
