/*
 * Serves both prizes, told apart by "isAll" in the action's data: InitUI dresses the dialog for a
 * single group, and Collect asks the server for the prize under the matching reason.
 */
namespace Events.Album.Book;

/// <summary>The prize of a full group, or of the full album.</summary>
public sealed class BrixaCardSettlementDialog : EventRewardDialog
{
    bool IsAll => DictionaryUtil.GetBoolByKey(qmAction?.para, "isAll");

    public override void InitUI()
    {
        base.InitUI();
        if (IsAll) return;
        var group = DictionaryUtil.GetDictStringByKey(qmAction?.para, "name");
        Node.Write("ContentPanel/Text", $"You have all the cards of {group}!");
        Node.Find($"ContentPanel/Frame/Well/Light/View/{group}")?.ActiveSelf = true;
        Node.Paint("ContentPanel/Hero", DictionaryUtil.GetDictStringByKey(qmAction?.para, "picture", "1f4d7"));
    }

    /// <summary>
    /// Doesn't wait for the reply: either paid or failed is called when Ask answers, where null
    /// stands for a failure.
    /// </summary>
    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        var reason = IsAll ? AddCoinType.AllBrixaCardGroupWin : AddCoinType.OneBrixaCardGroupWin;
        BrixaCardGameManager.Instance.Ask(reason, new() { ["EventID"] = qmAction?.eventID }, reply =>
        {
            if (reply == null) failed();
            else paid(null);
        });
        return true;
    }
}
