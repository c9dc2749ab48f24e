/*
 * Sets up the arena in InitUI: score, countdown, tabs, podium, standings, prizes and divisions.
 * Until PointEnter is true, podium and standings get an empty list, and a slider shows the way to
 * the qualifying score. A coroutine then keeps the prize pool up to date, and if TakeGuide allows
 * it, a guide leads through the tabs tap by tap. The dialog closes when the countdown ends.
 */
using System.Collections;
using Events.Contests;
using Game.Slots.Data;

namespace Events.Leagues;

/// <summary>The arena: the division's crest over the podium, and tabs for standings, prizes and divisions.</summary>
public sealed class BrixaLeaguesMainDialog : ShowingUIDialog
{
    /// <summary>
    /// The names are parts of node paths, so "League" needs a button at ContentPanel/TabLeague.
    /// Their order is also that of the guide, and the first is the tab shown at the start.
    /// </summary>
    static readonly string[] Tabs = ["League", "Award", "Division"];

    [Child("ContentPanel/Pool/Coins/Text")] IncreaseText pool = null!;
    [Child("ContentPanel/AwardPanel/List")] ListView prizes = null!;
    [Child("Guide")] Node guide = null!;
    int mGuideIndex;

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        SetMyBackGroundMusic(League.Bundle("Main"), "BGM");
        League.Division?.Show(Node.Find("ContentPanel/Crest")!);
        Node.Write("Top/Currency/Text", League.MyScore.Grouped());
        CountdownText.Start(Node, "Top/Time/Text", League.GetExpireDateTime(), Close, form: TimeForm.DaysHours);
        foreach (var tab in Tabs) Node.OnTap($"ContentPanel/Tab{tab}", () => ShowTab(tab));

        List<Standing> users = League.PointEnter ? League.mBrixaLeagueUsers : [];
        Places.ShowPodium(Node.Find("ContentPanel/Podium")!, users);
        Node.Get<BrixaLeaguesLeaguePanel>("ContentPanel/LeaguePanel")!.Show(users, League.Level);
        Node.Switch("ContentPanel/LeaguePanel/NotRankPanel", !League.PointEnter);
        Node.Write("ContentPanel/LeaguePanel/NotRankPanel/Slider/Text", $"{League.MyScore}/{LeagueScore.Qualifying}");
        // A share of the whole: a quarter of the qualifying score gives 0.25, and a score beyond
        // it is held at 1.
        Node.Get<Slider>("ContentPanel/LeaguePanel/NotRankPanel/Slider")!.Part =
            Math.Min(1, (float)League.MyScore / LeagueScore.Qualifying);
        Node.OnTap("ContentPanel/LeaguePanel/NotRankPanel/BtnPlay", () =>
        {
            // Added before Close, so that it is in place when the dialog closes.
            AddCloseOnClick(EventDoor.GoPlay);
            Close();
        });
        prizes.Fill(League.mAwards.Count, static (list, index) =>
        {
            var row = list.NewRow("AwardItem");
            BrixaLeaguesLeaguePanel.ShowPrize(row.Node, League.mAwards[index]);
            return row;
        });
        Node.Get<BrixaLeaguesDivisionPanel>("ContentPanel/DivisionPanel")!.Show(League.Level);
        ShowTab(Tabs[0]);

        pool.SetTo(League.RealTimePrizePoolAward(), 0);
        Run(GrowPool());
        Node.OnCalmTap("Guide/MaskPanel", Guide);
        if (BrixaLeaguesManager.TakeGuide()) Guide();
    }

    void ShowTab(string tab) => Places.ShowTab(Node, tab, Tabs);

    /// <summary>
    /// The loop has no end of its own. It asks for the pool anew each second, because the amount
    /// changes while the dialog is open.
    /// </summary>
    IEnumerator GrowPool()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            pool.SetTo(League.RealTimePrizePoolAward(), 1);
        }
    }

    /// <summary>One step for each tab.</summary>
    void Guide()
    {
        // Counts the calls, of which the first comes from InitUI and the others from taps. Steps 0
        // to 2 show the three tabs with bubbles 1 to 3. At step 3 the guide hides, no bubble
        // matches, and 3 % 3 = 0 leads back to the first tab.
        var step = mGuideIndex++;
        guide.ActiveSelf = step < Tabs.Length;
        ShowTab(Tabs[step % Tabs.Length]);
        for (var i = 0; i < Tabs.Length; i++) guide.Switch($"Bubble/{i + 1}", i == step);
        guide.Find("Bubble")!.Pop(0.8f);
    }
}
