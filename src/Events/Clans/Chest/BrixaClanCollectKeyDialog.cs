/*
 * Tells that the club has its key and how long the chests stay shut. Accepting enters the clan and
 * closes the dialog.
 */
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chest;

/// <summary>The club has earned its key; the chests open at the season's end.</summary>
public sealed class BrixaClanCollectKeyDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Play("award");
        // This changes the club's shared record, not only the bar, so other readers of its score
        // get the goal too.
        Clan.mBrixaClanClub.score = (int)Clan.mTargetKeyScore;
        Node.Get<BrixaClanPointSliderPanel>("ContentPanel/Slider")!.SetKeyProgress(Clan.mBrixaClanClub.score);
        var left = TimeUtils.ToDateTimeFromMillTimeStamp(GetLongByKey(qmAction?.para, "seasonTime")) - ServerTime.Now;
        // A time that has already passed is written as zero, not as a negative one.
        Node.Write("ContentPanel/TimeText", "OPEN YOUR CHEST IN {0}".Replace("{0}",
            CountdownText.Write(left > TimeSpan.Zero ? left : default, TimeForm.DaysUpper)));
        Node.OnceOnTap("ContentPanel/BtnAccept", _ =>
        {
            Clan.Enter();
            ForceClose();
        });

        // However it is left, it has been seen.
        AddCloseOnClick(() =>
        {
            // Without an event id there is nothing to remove, here or on the server.
            if (qmAction is not { eventID: { Length: > 0 } id }) return;
            EventManager.Instance.RemoveServerEventByID(id);
            new UpdateReward(id, "Remove", [], "", null).Send();
        });
    }
}
