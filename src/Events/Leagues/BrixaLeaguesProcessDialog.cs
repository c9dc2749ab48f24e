/*
 * Plays out a season that BrixaLeaguesManager.Switch has closed, so Switch must have filled
 * mBrixaLeagueUsers, OldLevel and LastPrizePoolAward first. InitUI lays out the list and starts
 * Reveal, which times the rank and the chest. Reveal and a tap on BtnSkip both end in Settle, and
 * BtnNext shows only when the event raised there has finished.
 */
using System.Collections;
using Events.Contests;

namespace Events.Leagues;

/// <summary>The final standings: the list runs up to the player, the rank shows, and its chest opens.</summary>
public sealed class BrixaLeaguesProcessDialog : UIDialog
{
    const float Climb = 2;

    [Child("ContentPanel/YouRankPanel")] Node mRank = null!;
    [Child("ContentPanel/Box")] Node mBox = null!;
    bool _settled;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Ledge/BtnNext");
        bResponseBackButton = false;
        base.InitUI();
        var league = BrixaLeaguesManager.Instance;
        SetMyBackGroundMusic(league.Bundle("Process"), "BGM");
        var rank = league.mBrixaLeagueUsers.Find(static user => user.IsOwn)?.Rank ?? 0;
        Node.Write("ContentPanel/Pool/Coins/Text", league.LastPrizePoolAward.Grouped());
        mRank.Write("Text", $"{rank}");
        Node.Get<BrixaLeaguesLeaguePanel>("ContentPanel/LeaguePanel")!
            .Show(league.mBrixaLeagueUsers, league.OldLevel, Climb);
        Node.OnTap("Ledge/BtnSkip", Settle);
        // A rank without an award band gives "" and no chest. With one, rank 3 gets the royal
        // chest, rank 4 the steel one and rank 11 the wooden one.
        Run(Reveal(league.AwardOf(rank) == null ? "" : rank <= 3 ? "chest-royal" : rank <= 10
            ? "chest-steel" : "chest-wood"));
    }

    IEnumerator Reveal(string chest)
    {
        yield return Wait.Seconds(Climb);
        mRank.ActiveSelf = true;
        mRank.Pop(2);
        AudioEntity.Instance.PlayTournamentEffect();
        yield return Wait.Seconds(0.5f);
        if (chest != "")
        {
            mBox.ActiveSelf = true;
            mBox.Picture("", chest);
            mBox.Pop(0.2f);
            yield return Wait.Seconds(1.2f);
            mBox.Picture("", chest + "-open");
            AudioEntity.Instance.PlayEffect("gift");
            yield return Wait.Seconds(0.6f);
        }
        Settle();
    }

    void Settle()
    {
        // After a skip Reveal still runs on and comes here again; the flag keeps the settlement
        // event from being raised twice.
        if (_settled) return;
        _settled = mRank.ActiveSelf = true;
        Node.Switch("Ledge/BtnSkip", false);
        EventManager.Instance.DoEvent("OnBrixaLeaguesSettlement", true, null, _ =>
        {
            if (!Destroyed) Node.Switch("Ledge/BtnNext", true);
        });
    }
}
