/*
 * Keeps the stamp in one of three states, lock, collect or unlock, worked out afresh from the
 * level's souvenir record. Init, messages, a closed award dialog and the end of the countdown lead
 * to the same OnInitTipPanel, so it must stand being run at any time.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A postcard's stamp: the souvenir that its landmark gives every few hours once it has a stage.</summary>
public sealed class FantacyTravelGameBuildingTipPanel : PlayAnimatorMono
{
    /// <summary>Its souvenir is always a single pack.</summary>
    const int PackLevel = 4;

    int mLevel;

    public void Init(int level)
    {
        mLevel = level;
        OnInitTipPanel();
    }

    protected override void Created()
    {
        base.Created();
        Node.OnTap("AwardPanel/Collect/BtnCollect", () => Trip.OpenLevelBuffAwardDialog(mLevel, OnInitTipPanel));
        // The main panel sends false while it plays a showing, which hides the stamp until the
        // board is free again.
        Listen<bool>(TravelMsg.BoardFree, free => Node.ActiveSelf = free);
        Listen(TravelMsg.LevelBuffChanged, OnInitTipPanel);
        Listen(TravelMsg.Status, OnInitTipPanel);
    }

    protected override void Shown() => OnInitTipPanel();

    public void OnInitTipPanel()
    {
        // Without a record for this level the stamp keeps its last look.
        if (Destroyed || Trip.GetNowLevelBuffAward(mLevel) is not { } record) return;
        if (AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(record, "reward"))
            is [var award, ..])
        {
            MonoFun.FindImageAndSetTexture(Node, "AwardPanel/BoxPanel/Icon", award.Picture);
            var amount = mLevel == PackLevel ? "1" : Utilities.AbbreviateNumber(award.GetCount());
            Node.Write("AwardPanel/Text", $"{amount}/{DictionaryUtil.GetIntByKey(record, "duration")}H");
        }
        var end = DictionaryUtil.GetLongByKey(record, "EndTime");
        var expirationTime = TimeUtils.ToDateTimeFromMillTimeStamp(end);
        // An end of -1 marks a souvenir that isn't running, even on a level already reached.
        if (Trip.mNowLevel < mLevel || end == -1) PlayAnimation("lock");
        else if (expirationTime <= ServerTime.Now) PlayAnimation("collect");
        else
        {
            PlayAnimation("unlock");
            // When the time is up this method runs again, finds the end passed and turns to
            // "collect".
            CountdownText.Start(Node, "AwardPanel/UnLock/Text", expirationTime, OnInitTipPanel,
                form: TimeForm.DaysUpper);
        }
    }
}
