using Engine.Controls;
using Game.Dialogs;
using Game.Profile;

namespace Game.Actions.Gifts;

/// <summary>
/// Shows a gift from the server and pays it, once, when the player accepts. The gift is the "ButtonAction" of the
/// opening action; without one of the right kind the button only closes.
/// </summary>
public abstract class GiftDialog<T> : UIDialog where T : AddAmount
{
    public const string NameFormat = "Dear {0},";

    [Child("ContentPanel/BtnAccept")] protected Button BtnAccept = null!;

    protected static string Greeting => NameFormat.Replace("{0}", PersonalDetailManager.GetPlayerName());

    public override void InitUI()
    {
        base.InitUI();
        var entry = DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction");
        var gift = entry == null ? null : QMActionManager.getInstance().CreateQMAction(entry) as T;
        if (gift != null)
        {
            gift.eventID = qmAction!.eventID;
            Show(gift);
        }
        MonoFun.SetButtonOnClick(BtnAccept, () =>
        {
            if (gift != null) Pay(gift);
            Close();
        });
    }

    protected abstract void Show(T gift);

    protected virtual void Pay(T gift) => gift.SetOwnerName(BtnAccept.Node.Name).SetOwner(BtnAccept.Node).doAction();

    /// <summary>An empty text leaves the screen's own.</summary>
    protected void Write(string path, string text)
    {
        if (text != "") MonoFun.FindTextAndSetText(Node, "ContentPanel/" + path, text);
    }

    /// <summary>Amount and message as the event words them; without words the gift's own amount.</summary>
    protected void WriteConfigured(T gift)
    {
        Write("CoinsText", DictionaryUtil.GetDictStringByKey(qmAction!.para, "CoinsText",
            Utilities.ThousandSeparatorNumber(gift.count)));
        Write("Content", DictionaryUtil.GetDictStringByKey(qmAction.para, "Content"));
    }
}
