/*
 * Fills one panel with the free rewards that are due and another with the paid ones, page by page.
 * InitUI fetches both lists once, and the two buttons call ShowPage, which sets payIndex and
 * redraws the paid row.
 */
namespace Events.HatCarnival;

/// <summary>Collects all that is due on both tracks. The paid rewards show three to a page.</summary>
public sealed class HatCarnivalRewardDialog : HatCarnivalCollectDialog
{
    const int PageSize = 3;

    [Child("ContentPanel/RewardPanel/PayItem/BtnPre")] Button btnPre = null!;
    [Child("ContentPanel/RewardPanel/PayItem/BtnNext")] Button btnNext = null!;
    List<AwardNode> _paid = [];
    int payIndex;

    protected override string[] Tracks => [HatCarnivalManager.Free, HatCarnivalManager.Pay];

    public override void InitUI()
    {
        base.InitUI();
        var free = Summed(Due(HatCarnivalManager.Free));
        Node.Switch("ContentPanel/RewardPanel/FreeItem", free.Count > 0);
        AwardRow.Fill(Node, "ContentPanel/RewardPanel/FreeItem/AwardPanel", free);
        _paid = Due(HatCarnivalManager.Pay);
        // Three rewards or fewer fit on one page, so both buttons are hidden.
        btnPre.Node.ActiveSelf = btnNext.Node.ActiveSelf = _paid.Count > PageSize;
        btnPre.Clicked.Add(() => ShowPage(payIndex - 1));
        btnNext.Clicked.Add(() => ShowPage(payIndex + 1));
        ShowPage(0);
    }

    /// <summary>
    /// Disabling a button at its end keeps page in range: with 7 rewards, page 2 shows the last
    /// one, and (2 + 1) * 3 &lt; 7 fails, so there is no next.
    /// </summary>
    void ShowPage(int page)
    {
        payIndex = page;
        (btnPre.Interactable, btnNext.Interactable) = (page > 0, (page + 1) * PageSize < _paid.Count);
        AwardRow.Fill(Node, "ContentPanel/RewardPanel/PayItem/AwardPanel", _paid.Skip(page * PageSize).Take(PageSize));
    }
}
