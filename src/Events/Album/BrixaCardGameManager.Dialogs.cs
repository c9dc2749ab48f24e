using System.Collections;
using Events.Album.Book;
using Events.Album.Spin;

namespace Events.Album;

/// <summary>
/// One pack may lead to the challenge, the lucky spin and the album. The action that began such a chain ends only when
/// all its dialogs have gone, so that no other popup comes between them.
/// </summary>
public sealed partial class BrixaCardGameManager
{
    const double ChainGap = 0.4;

    /// <summary>The event whose dialog was opened last.</summary>
    string _showing = "";

    public bool IsChainOpen { get; private set; }

    /// <summary>Open dialogs of the chain.</summary>
    public int CheckCounter { get; set; }

    /// <summary>Wild cards that wait to be used, the first to expire first.</summary>
    public static List<QMEvent> WildCards => [.. (EventManager.Instance.GetQMEventListByEnterName(WildPoint) ?? [])
        .Concat(EventManager.Instance.GetQMEventListByEnterName(PackPoint) ?? [])
        .Where(static wild => wild.para.ContainsKey("cardType")).Distinct().OrderBy(static wild => wild.EndDateTime)];

    /// <summary>Where a wild card waits that the player has put by. Nothing runs it unasked.</summary>
    public const string WildPoint = "WildCardKept";

    /// <summary>Shows a wild card that the player has asked for; from there the others can be reached.</summary>
    public static void OpenWild(QMEvent wild)
    {
        wild.para["isAsked"] = true;
        wild.doAction();
    }

    public static bool IsShowing<T>() where T : UIDialog =>
        DialogManager.Instance.Showing.Any(static dialog => dialog is T);

    /// <summary>Opens the screen that is called like its class, unless it is open.</summary>
    public void Open<T>(Action<T>? init = null, Action? closed = null) where T : UIDialog
    {
        if (!IsShowing<T>()) OpenDialog(typeof(T).Name, closed, init: dialog => init?.Invoke((T)dialog));
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        Open<BrixaCardsMainPanelDialog>(closed: callback);

    /// <summary>Packs of the lucky spin open over it, and the album lies below both.</summary>
    public void LeadToAlbum()
    {
        if (!IsShowing<BrixaCardsMainPanelDialog>()) OpenIndieGameMainPanelDialog();
        else DialogManager.Instance.Showing.OfType<BrixaCardLuckySpinDialog>().LastOrDefault()?.Close();
    }

    /// <summary>By way of the challenge, until that has been seen done.</summary>
    public void OpenLuckySpin()
    {
        if (!IsChallengeOver) OpenChallenge();
        else Open<BrixaCardLuckySpinDialog>();
    }

    /// <summary>Then the prizes that wait, also on top of the lucky spin that its button opens.</summary>
    public void OpenChallenge() => Open<BrixaCardLuckyChallengeDoingDialog>(static challenge =>
        challenge.AfterClose(static () => Later.After(Clock.Step, SlotEventPoint.OnCheckCardGroupReward)));

    public bool IsChallengeOver => HistroyCollectedLuckyCard >= Season.LuckyCardTarget;
    public bool IsChallengeBehind =>
        HistroyCollectedLuckyCard < Math.Min(Season.CollectedLuckyCard, Season.LuckyCardTarget);

    /// <summary>Shows the packs and wild cards that wait, then the prizes.</summary>
    public static void ShowWaiting() => SlotEventPoint.OnCheckNewCardPackage(static () =>
    {
        // What a wild card has just given is still to be shown, and tells of its prizes itself.
        if (Instance.Packs.Count == 0) SlotEventPoint.OnCheckCardGroupReward();
    });

    /// <summary>Opens an action's dialog, and ends the action after it, or after the chain that it begins.</summary>
    internal void OpenFor(OpenBrixaCardDialog action, bool chains)
    {
        _showing = action.eventID;
        var begins = chains && !IsChainOpen;
        IsChainOpen |= begins;
        var inner = new OpenDialog(action.para, action.log) { eventID = action.eventID, OnStart = action.onStart };
        var beneath = DialogManager.Instance.Showing.ToArray();
        inner.OnComplete = begins ? () => Run(EndChain(action, beneath)) : action.onEnd;
        inner.doAction();
    }

    /// <summary>News that has come into the gap is read before the next pack, which would open over it.</summary>
    IEnumerator EndChain(QMAction first, UIDialog[] beneath)
    {
        do
        {
            yield return Wait.Until(() => CheckCounter <= 0);
            yield return Wait.Seconds(ChainGap);
        }
        while (CheckCounter > 0 || DialogManager.Instance.Showing.Except(beneath).Any());
        IsChainOpen = false;
        first.onEnd();
    }
}
