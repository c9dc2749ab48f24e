/*
 * Takes the cards of one pack, deals them one by one into a fan and then offers the ways onward.
 * InitUI prepares the cards, texts and buttons and calls Begin, which subclasses override to put
 * something before Deal. Deal runs as a coroutine, and a tap on Hurry only sets a flag that its
 * pauses read. See reports the pack once, and Follow picks what comes next unless a button has
 * already led elsewhere.
 */
using System.Collections;
using System.Numerics;
using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Packs;

/// <summary>
/// Shows a pack's cards: each rises face down, turns over and takes its place in a fan. A tap hurries them.
/// </summary>
public class BrixaCardAddCardsDialog : UIDialog
{
    const string TitleTextFormat = "You've received a pack of cards for your {0}!";
    const float Raised = 2.05f, InFan = 1.38f;

    [Child("ContentPanel/Fan")] CircleManager fan = null!;

    /// <summary>
    /// _hurried shortens the pauses still to come, _led keeps Follow from opening a second screen
    /// after a button did, and _seen lets See report only once.
    /// </summary>
    bool _hurried, _led, _seen;

    protected static BrixaCardGameManager Album => BrixaCardGameManager.Instance;
    protected List<Granted> Cards { get; private set; } = [];
    private protected PackShow Show { get; private set; } = null!;
    protected string Source { get; private set; } = "";

    public override void InitUI()
    {
        base.InitUI();
        // With seen: false the report is left to See, which sends it later.
        Cards = Album.TakePack(qmAction?.eventID ?? "", seen: false);
        AddCloseOnClick(See);
        if (Cards.Count == 0)
        {
            // Show is still null here and Follow isn't registered yet, so an empty pack neither
            // deals nor leads on to another screen.
            this.After(Clock.Step, ForceClose);
            return;
        }
        Show = new(Node, Cards);
        Source = BrixaCardGameLevelInfo.SourceOf(qmAction!.para);
        Node.Write("TitleText", TitleTextFormat.Replace("{0}", Source.ToLowerInvariant()));
        Node.OnTap("ContentPanel/BtnAccept", () => Lead(Album.LeadToAlbum));
        Node.OnTap("ContentPanel/BtnLuckySpin", () => Lead(Album.OpenLuckySpin));
        // The queue may have had room for this pack alone.
        Node.OnTap("ContentPanel/BtnNext", () => this.CloseThen(static () => Album.Packs.FirstOrDefault()?.doAction()));
        Node.OnTap("Hurry", () => _hurried = true);
        AddCloseOnClick(Follow);
        AlbumViews.Sound("card_1");
        // Comes last because overrides read Cards, Source and Show, and may replace handlers or
        // texts set above.
        Begin();
    }

    protected virtual void Begin() => Run(Deal());

    /// <summary>All cards lie there, or the player has left them. A game that ends before shows them again.</summary>
    void See()
    {
        if (_seen || qmAction == null) return;
        _seen = true;
        new EventSeenRequest(qmAction.eventID).Send();
        BrixaCardGameManager.NewHistoryItemCount += Cards.Count;
    }

    /// <summary>Leaves for another of the album's screens.</summary>
    protected void Lead(Action next)
    {
        _led = true;
        this.CloseThen(next);
    }

    /// <summary>
    /// Waiting packs go first, so the challenge or the check for group rewards has its turn only
    /// after the last one.
    /// </summary>
    void Follow()
    {
        if (_led || Album.Packs.Count > 0) return;
        // Spins that were played from the album meanwhile are no news.
        if (Album.IsChallengeBehind && Album.Season.LuckySpinNum > 0) Album.OpenChallenge();
        else SlotEventPoint.OnCheckCardGroupReward();
    }

    /// <summary>
    /// Even turns fill the fan from its far end and odd ones from its start. Five cards take places
    /// 4, 0, 3, 1 and 2, so the last lands in the middle.
    /// </summary>
    protected IEnumerator Deal()
    {
        Node.Switch("Hurry", true);
        Show.ShowCounters();
        fan.CheckAngleDuration(Cards.Count, isLastPackage: true);
        foreach (var (i, (card, isNew)) in Cards.Index())
        {
            var view = BrixaCardItemUI.Make(Node, "ContentPanel/Fan", card);
            var rare = !card.IsNormalCard();
            // Has to follow Make, which clears the marks. A new card shows no copies; one held
            // three times shows +2.
            view.Mark(isNew, isNew ? 0 : card.MoreCardCount());
            // Hides the front before the card moves, so that it isn't given away ahead of Flip.
            view.TurnDown();
            (view.Node.LocalPosition, view.Node.Scale) = (new(0, -300), new(0.4f));
            view.Node.MoveTo(Vector2.Zero, 0.3, ActionCurve.EaseOutBack);
            view.Node.ScaleTo(new(Raised), 0.3, ActionCurve.EaseOutBack);
            AlbumViews.Sound("appear");
            Show.Hint(card);
            yield return Pause(0.3);
            if (rare && !_hurried) yield return Tremble(view.Node);

            view.Flip();
            // The |= operator calls Reveal for rare cards as well; a short-circuiting || would
            // skip it for them.
            rare |= Show.Reveal(view.Node, Cards[i]);
            AlbumViews.Sound(rare ? "card_rare" : isNew ? "card_new" : "card_flip");
            yield return Pause(rare ? 1.5 : isNew ? 1 : 0.75);
            // From both ends towards the middle, where the last and best one stays.
            fan.CardTransformInit(view.Node, i % 2 == 0 ? Cards.Count - 1 - i / 2 : i / 2, Cards.Count);
            view.Node.ScaleTo(new(InFan), 0.3, ActionCurve.EaseOutQuad);
            yield return Pause(0.15);
        }
        Node.Switch("Hurry", false);
        // Reported before the buttons appear, so leaving by one of them finds the pack already
        // seen.
        See();
        ShowButtons();
    }

    IEnumerator Tremble(Node card)
    {
        AlbumViews.Sound("card_tension");
        // The sine makes eight swings that grow towards 5 degrees and ends at about zero, so the
        // card is upright again for the flip.
        Tween.Run(0f, 1f, 0.7, t => card.Rotation = 5 * t * MathF.Sin(t * 16 * MathF.PI), ActionCurve.Linear,
            owner: this);
        yield return Wait.Seconds(0.72);
    }

    /// <summary>
    /// The flag is read as a pause starts: a tap leaves the current wait as it is and cuts later
    /// ones to at most 0.15 seconds.
    /// </summary>
    IEnumerator Pause(double seconds)
    {
        yield return Wait.Seconds(_hurried ? Math.Min(seconds, 0.15) : seconds);
    }

    void ShowButtons()
    {
        var spins = Album.Season.LuckySpinNum;
        // While packs wait, the next one is the only way offered; the lucky spin needs at least
        // one spin left.
        string[] buttons = Album.Packs.Count > 0 ? ["BtnNext"] : spins > 0 ? ["BtnAccept", "BtnLuckySpin"]
            : ["BtnAccept"];
        Node.Write("ContentPanel/BtnLuckySpin/Text", AlbumViews.Spins(spins) + " LEFT");
        foreach (var (i, name) in buttons.Index())
        {
            var button = Node.Find("ContentPanel/" + name)!;
            button.ActiveSelf = true;
            // Centres the row: one button sits at 0, two at -190 and 190.
            button.LocalPosition = button.LocalPosition with { X = 380 * (i - (buttons.Length - 1) / 2f) };
            button.Pop(delay: 0.1 * i);
        }
    }
}
