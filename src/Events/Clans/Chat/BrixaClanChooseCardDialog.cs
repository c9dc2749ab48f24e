/*
 * Builds a page for each card group and asks the clan for the card that the player chooses. The
 * choice lives in Clan.RequestCard: ShowButton reads it on each ChoiceCardMsg, Request sends it
 * and Close clears it.
 */
using Events.Album;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>The album's missing cards, a page for each group: one of them can be asked for.</summary>
public sealed class BrixaClanChooseCardDialog : EventRulesDialog
{
    public override void InitUI()
    {
        InitGroup();
        base.InitUI();
        // Who has filled the first groups needn't turn their pages each time.
        var groups = BrixaCardGameManager.Instance.Season.cardGroupList;
        // FindIndex gives -1 when no group wants a card; the first page is shown then.
        ShowPage(Math.Max(0, groups.FindIndex(BrixaClanCardPanel.IsWanting)));
        Node.OnceOnTap("ContentPanel/BtnRequest", Request);
        Listen(BrixaClanCardItem.ChoiceCardMsg, ShowButton);
        ShowButton();
    }

    void ShowButton() => Node.Get<Button>("ContentPanel/BtnRequest")!.Interactable = Clan.RequestCard != null;

    void InitGroup()
    {
        foreach (var group in BrixaCardGameManager.Instance.Season.cardGroupList)
            contentTransfm!.Add(Templates.Load(nameof(BrixaClanCardPanel))!).Get<BrixaClanCardPanel>()!.InitUI(group);
    }

    void Request(Action again)
    {
        if (Clan.RequestCard is not { } card)
        {
            // OnceOnTap has switched the button off, and without this call it would stay off.
            again();
            return;
        }
        var gift = new Dict { ["index"] = (long)card.index, ["groupIndex"] = (long)card.myBrixaCardGroup.index };
        Clan.OnRequestBrixaClanGiftResponse("card", gift, () =>
        {
            if (!Destroyed) Close();
        }, again);
    }

    public override void Close()
    {
        // The manager outlives the dialog, so a choice left there would make the button live at
        // the next opening.
        Clan.RequestCard = null;
        base.Close();
    }
}
