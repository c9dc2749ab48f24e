/*
 * Shows the club's name, score and season countdown above the chat, and closes when CloseChat
 * comes over the bus.
 */
using Events.Clans.Hall;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

public sealed class BrixaClanChatDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("Top/Sign/Title", Clan.mBrixaClanClub.name.ToUpperInvariant());
        Node.OnTap("Top/BtnInfo", static () => Clan.Open<BrixaClanFAQDialog>());
        Listen(ClanMsg.CloseChat, ForceClose);
        Listen(ClanMsg.MateData, ShowPoints);
        ShowPoints();
    }

    /// <summary>
    /// Runs at opening and on each MateData message, so score and countdown follow the club's data.
    /// </summary>
    void ShowPoints()
    {
        Node.Write("Top/Currency/Text", (long)Clan.mBrixaClanClub.score);
        CountdownText.Start(Node, "Top/Time/Text", Clan.GetSeasonTime(), form: TimeForm.DaysUpper);
    }
}
