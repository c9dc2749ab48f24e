/*
 * Shows the prize pool and an unranked row for the player at once, then asks the server for the
 * standings. When they arrive, Show fills the player's row, the podium and the list. The pool
 * alone follows later Ranks messages; the standings are fetched once per opening.
 */
using Game.Actions.Activities;

namespace Events.Cooking;

/// <summary>The leaderboard: podium and prize pool, the standings, and the player's own row below them.</summary>
public sealed class CookingMasterRankDialog : UIDialog
{
    [Child("ContentPanel/LoopViewList")] ListView mLoopListView = null!;
    [Child("ContentPanel/PersonalItem")] CookingMasterLoopViewRankItem personal = null!;
    [Child("ContentPanel/PrizePoolPanel/Coins/Text")] IncreaseText pool = null!;

    /// <summary>The pictures of the divisions that the last round can end in.</summary>
    static readonly string[] Divisions = ["spoon", "medal3", "medal2", "medal1"];

    public override void InitUI()
    {
        base.InitUI();
        this.CountDown();
        Listen(CookingMsg.Ranks, OnPrizePool);
        OnPrizePool();
        // Stays as it is if the request fails or the reply doesn't hold the player.
        personal.OnShowData(Standing.Unranked);
        var last = DictionaryUtil.GetIntByKey(new PlainEvent(CookingMasterManager.Key).Record.ExtraData, "lastRank");
        // A lastRank outside 0 to 3 falls back to the first picture.
        MonoFun.FindImageAndSetTexture(personal.Node, "LastSeason", Divisions.ElementAtOrDefault(last) ?? Divisions[0]);
        new GetGameRankRequest(CookingMasterManager.Key, new RequestCallback((reply, success) =>
        {
            // The reply may come after the dialog is gone, when its nodes can't be written any
            // more.
            if (Destroyed) return;
            if (success && DictionaryUtil.GetListValue(reply, "Users") is { } users)
                Show([.. users.OfType<Dict>().Select(static row => Standing.Read(row, "cookPoint"))]);
            else Node.Write("ContentPanel/WaitMask", "The standings can't be shown now.");
        })).Send();
    }

    void OnPrizePool() => pool.SetTo(CookingMasterData.Instance.totalCoins);

    void Show(List<Standing> users)
    {
        Node.Switch("ContentPanel/WaitMask", false);
        if (users.Find(static user => user.IsOwn) is { } own) personal.OnShowData(own);
        foreach (var user in users.Take(3))
        {
            // The podium place is picked by rank, not by order in the list; a rank without a node
            // is skipped.
            if (Node.Find($"ContentPanel/Podium/Place{user.Rank}/Who") is not { } place) continue;
            place.ActiveSelf = true;
            StandingUI.Show(place, user);
        }
        mLoopListView.Fill(users.Count, (list, index) =>
        {
            var row = list.NewRow("LoopViewItem");
            row.Node.Get<CookingMasterLoopViewRankItem>()!.OnShowData(users[index], index);
            return row;
        });
    }
}
