/*
 * Runs one urn from the tap to what follows it. Tap has the manager book the pick, Reveal plays
 * the reply, and Follow starts the flight, the way out or the meeting with the pharaoh. The urns
 * share the manager's mDisablePick and reach markers, counters and curtain through messages on the
 * bus. IsDealPharaoh picks out the urn that answers a bought cat or a give-up, and Created
 * restores all this from the manager's list when the dialog is opened again.
 */
using System.Collections;
using Engine.Animation;

namespace Events.PickAdventure;

/// <summary>
/// An urn in its niche: it spends a key, shows what the server has put into it, and plays what follows.
/// </summary>
public sealed class SecPickGamePickItemUI : PlayAnimatorMono
{
    /// <summary>
    /// These strings serve both as the "Type" of a pick's result and as the clips that Holds plays,
    /// so the two must stay equal.
    /// </summary>
    public const string Empty = "SecPickGameEmpty", Pharaoh = "SecPickGamePharaoh", Eye = "SecPickGameEye";
    const string Cat = "SecPickGameCat", Addition = "SecPickGameAddition", Content = "Animation/ContentPanel/";
    /// <summary>
    /// Indexes into mTextureList, whose entries must keep this order.
    /// </summary>
    const int Plain = 0, Marked = 1, Exit = 2;

    [Child("Animation/ContentPanel")] PlayAnimationMono mPlayAnimationMono = null!;
    [Child("Animation/ContentPanel/Pharaoh/Animation")] Animator mPharaohPlayAnimationMono = null!;
    [Child("Animation/LockPanel/BtnPick")] Button btnPick = null!;
    [Child("Niche")] Image mBgRawImage = null!;
    [Child("LeftTargetPanel")] Node LeftTargetPanel = null!;
    [Child("RightTargetPanel")] Node RightTargetPanel = null!;

    /// <summary>Its pharaoh waits for a cat.</summary>
    bool IsDealPharaoh;

    /// <summary>What it holds has been booked, and isn't seen yet.</summary>
    bool _reveals;

    public int myOrder;

    /// <summary>Styles of the niche: plain, with the pharaoh, with the way out.</summary>
    public List<string> mTextureList = [];

    static SecPickGameManager Manager => SecPickGameManager.Instance;

    Node Board => Node.GetAbove<UIDialog>()!.Node;
    /// <summary>
    /// The markers keep the old room until SwitchNode, so this finds the room being left although
    /// the manager is already ahead. It is null when no visible marker matches.
    /// </summary>
    Node? Marker => Board.GetAllBelow<SecPickGameNodeItemUI>(hidden: false).Find(static room => room.IsPresent)?.Node;

    protected override void Created()
    {
        base.Created();
        Listen(SecPickMsg.NewNode, Refill);
        Listen(SecPickMsg.GiveUpDone, () =>
        {
            Refill();
            IsDealPharaoh = Manager.mDisablePick = false;
        });
        Listen(SecPickMsg.GiveUp, () => Run(SendBack()));
        Listen(SecPickMsg.CatBought, () =>
        {
            // The manager's list loses its Blocked entry when the deal's reply is read; until then
            // there is nothing to chase.
            if (IsDealPharaoh && !Manager.IsBlocked) Run(Chase());
        });
        btnPick.Clicked.Add(() => Manager.WhenFree(Node.GetAbove<UIDialog>()!, Tap));
        PlayAnimation(Manager.GetNodePickItemAniTriggerByOrder(myOrder));
        Holds(Manager.GetNodePickItemSubAniTriggerByOrder(myOrder));
        var state = Manager.GetmNowPickDataListValueByOrder(myOrder);
        Light(state is SecPickGameManager.Blocked or SecPickGameManager.Chased ? Marked : Plain);
        // A new object has IsDealPharaoh unset. AskForCat sets it again, without which this urn
        // would ignore CatBought and GiveUp.
        if (state == SecPickGameManager.Blocked) this.After(0.5, AskForCat);
    }

    protected override void Gone()
    {
        base.Gone();
        // The flag lives in the manager and outlasts the urn. If the dialog closes between an eye
        // and the next room, it would otherwise stay set and block later taps.
        Session.Current.Find<SecPickGameManager>()?.mDisablePick = false;
        if (_reveals) ShowBalances();
    }

    /// <summary>Nobody is left to see coins or gems fly there.</summary>
    static void ShowBalances()
    {
        UserProfile.Instance.JustSendMessage();
        UserProfile.Instance.JustSendMessageGems();
    }

    void Holds(string kind) => mPlayAnimationMono.PlayAnimation(kind);
    void Light(int look) => mBgRawImage.Style = mTextureList[look];

    /// <summary>
    /// Shows a shut urn without asking for its state, unlike Created.
    /// </summary>
    void Refill()
    {
        PlayAnimation("lock");
        Holds(Empty);
        Light(Plain);
    }

    void Tap()
    {
        // The room's flag, a running request and an uncollected level award each stop the tap
        // before a key is spent.
        if (Manager.mDisablePick || Manager.IsRequesting || Manager.CheckLevelAward()) return;
        // Blocked is tested before this urn's own state, so a tap on any urn of the room offers
        // the cat while the pharaoh waits.
        if (Manager.IsBlocked) Manager.OpenSecPickGameBuyACatDialog();
        else if (Manager.GetmNowPickDataListValueByOrder(myOrder) == 0) Manager.DoPick(myOrder, result =>
        {
            // The pick is booked by now. With the urn gone there is no show to run, so the
            // balances are just brought up to date.
            if (Destroyed) ShowBalances();
            else Run(Reveal(result));
        });
    }

    /// <summary>
    /// The waits add up to 2.5 seconds, within the manager's LongestPick of 3; a longer show could
    /// let the next pick begin before this one has ended.
    /// </summary>
    IEnumerator Reveal(Dict? result)
    {
        var kind = DictionaryUtil.GetDictStringByKey(result, "Type");
        var count = DictionaryUtil.GetDoubleByKey(result, "Count");
        (Manager.mDisablePick, _reveals) = (kind == Eye, true);
        PlayAnimation("open");
        SecPickSound.Play("pick_open");
        Node.Write(Content + "Gems/Text", Utilities.AbbreviateNumber(count));
        // Coins are worked out from the count and the hourly bonus, while gems show the count
        // itself.
        Node.Write(Content + "Coins/Text",
            Utilities.AbbreviateNumber(CoinAwards.Hourly(count, UserProfile.Instance.timelyBonus)));
        Node.Write(Content + "Addition/Text", "+" + Utilities.TestPercentString((float)count));
        yield return Wait.Seconds(1);
        Light(kind switch { Eye => Exit, Pharaoh => Marked, _ => Plain });
        if (kind != Empty) SecPickSound.Play(kind == Pharaoh ? "pharaoh" : "found");
        yield return Wait.Seconds(0.2);
        Holds(kind);
        yield return Wait.Seconds(1.3);
        // The pharaoh stays in sight until Chase or SendBack empties the urn.
        if (kind != Pharaoh) Holds(Empty);
        _reveals = false;
        Follow(kind, count);
        // Follow only starts its coroutines, so requests are free again while things still fly.
        // After an eye, mDisablePick goes on holding the taps.
        Manager.OnPickEnd();
    }

    void Follow(string kind, double count)
    {
        // An empty urn matches no case and ends here.
        switch (kind)
        {
            case "Gems" or "HCoins":
                Rewards.Fly(btnPick.Node,
                    AwardNodeManager.RewardObjectListToAwardNode([new Dict { ["Type"] = kind, ["Count"] = count }]));
                break;
            case Eye:
                Run(Leave());
                break;
            case Cat:
                Run(Bring("Cat", Board.GetBelow<SecPickGameCatButton>(), SecPickMsg.CatCount, SecPickMsg.CatFound));
                break;
            case Addition:
                Run(Bring("Addition", Board.GetBelow<SecPickGameAdditionPanel>(), SecPickMsg.Addition));
                break;
            // The manager took in the reply before Reveal began, so IsBlocked already tells
            // whether a cat has dealt with him.
            case Pharaoh when Manager.IsBlocked:
                AskForCat();
                break;
            case Pharaoh:
                Run(Chase());
                break;
        }
    }

    /// <summary>
    /// The messages wait for the landing, so that a counter changes as the thing arrives. Without a
    /// counter they go out at once.
    /// </summary>
    IEnumerator Bring(string thing, Component? counter, params string[] messages)
    {
        yield return Fly(thing + "/FlyPanel", counter?.Node);
        foreach (var message in messages) Stage.Bus.Send(message);
    }

    IEnumerator Leave()
    {
        var bus = Stage.Bus;
        // This must come before SwitchNode, after which Marker would be the next room's.
        yield return Fly("Eye/FlyPanel", Marker);
        yield return Wait.Seconds(0.5);
        bus.Send(SecPickMsg.SwitchNode);
        yield return Wait.Seconds(1);
        // Not on this urn's clock: the next room may do without it.
        Later.After(1, static () => Manager.mDisablePick = false);
        // If the level's award is due, CheckShowNodeAward announces it and no new room is drawn.
        if (!Manager.CheckShowNodeAward()) bus.Send<Action?>(SecPickMsg.Curtain, () => bus.Send(SecPickMsg.NewNode));
    }

    void AskForCat()
    {
        IsDealPharaoh = true;
        Manager.OpenSecPickGameBuyACatDialog();
    }

    /// <summary>A cat leaps from its counter to the pharaoh's side, and he flees.</summary>
    IEnumerator Chase()
    {
        // Cleared first, so that a second CatBought can't start the chase again.
        IsDealPharaoh = false;
        var cat = Manager.IsLastItem(myOrder) ? LeftTargetPanel : RightTargetPanel;
        yield return Fly("Pharaoh/Animation/FlyPanel", cat, Board.GetBelow<SecPickGameCatButton>()?.Node);
        cat.ActiveSelf = true;
        Stage.Bus.Send(SecPickMsg.CatCount);
        yield return Wait.Seconds(0.25);
        SecPickSound.Play("cat_pharaoh");
        yield return Wait.Seconds(0.5);
        mPharaohPlayAnimationMono.Trigger("done");
        yield return Wait.Seconds(0.8);
        Holds(Empty);
        yield return Wait.Seconds(0.5);
        cat.ActiveSelf = false;
    }

    /// <summary>
    /// GiveUp reaches each urn, but only one with a waiting pharaoh goes on. Picks stay locked
    /// until the markers have gone out and GiveUpDone clears the flag.
    /// </summary>
    IEnumerator SendBack()
    {
        if (!IsDealPharaoh) yield break;
        Manager.mDisablePick = true;
        Holds(Empty);
        yield return Fly("Pharaoh/Animation/FlyPanel_1", Marker);
        Stage.Bus.Send(SecPickMsg.GiveUpMarkers);
    }

    /// <summary>
    /// Ends at once without a target; otherwise it holds the caller until the flight has landed.
    /// Without a start node the flight begins at the urn's button.
    /// </summary>
    IEnumerator Fly(string path, Node? target, Node? from = null)
    {
        if (target == null) yield break;
        var (flight, landed) = (Node.Get<CommonBezierPathMove>(Content + path)!, false);
        (flight.mFlyStartPos, flight.mFlyTarget) = (from ?? btnPick.Node, target);
        AudioEntity.Instance.PlayEffect("Fly");
        flight.DoMissionStarFly(() => landed = true);
        yield return Wait.Until(() => landed);
    }
}
