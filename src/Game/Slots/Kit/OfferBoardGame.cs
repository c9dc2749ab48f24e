using Engine.Controls;
using Engine.Graphics;
using Game.Slots.Bonus;

namespace Game.Slots.Kit;

/// <summary>An offer: the places of the board that light up, and what they are worth together.</summary>
public readonly record struct Offer(List<int> Lit, long Coins);

/// <summary>
/// Offers, one after another, in a scene above the reels: the player takes one or asks for the next, and must take the
/// last. The children of the board play "normal", "blink" and "light".
/// </summary>
public abstract class OfferBoardGame : CameraMoveBonusGame
{
    const float Blink = 0.14f, Light = 0.45f;

    [Child("Board")] protected Node board = null!;
    [Child("BtnTake")] protected Button takeButton = null!;
    [Child("BtnTry")] protected Button tryButton = null!;
    [Child("Offer/Total")] protected IncreaseText? total;
    [Child("Offer/Counter")] protected Label? counter;

    /// <summary>Seconds that the lights wander before an offer.</summary>
    public float blinkTime = 1.4f;

    /// <summary>Of a wandering light, and of one that stays.</summary>
    protected string blinkSound = "Coin", lightSound = "BonusAdd";

    Motion? _unattended;

    /// <summary>The offer that is shown.</summary>
    protected int Index { get; private set; }

    protected IReadOnlyList<Node> Places => board.Children;
    protected abstract int OfferCount { get; }

    protected abstract Offer GetOffer(int index);

    /// <summary>What a place says at the present bet.</summary>
    protected abstract string TextOf(int place);

    /// <summary>
    /// Once in each bonus: makes this offer the award, and leads to <see cref="BaseExtraAward.OnGameEnd"/>.
    /// </summary>
    protected abstract void OnTaken(int index);

    protected virtual string NameOf(int index) =>
        index == OfferCount - 1 ? "FINAL OFFER" : $"OFFER {index + 1} OF {OfferCount}";

    /// <summary>The places that blink in one step of the wandering.</summary>
    protected virtual IEnumerable<int> Blinking(Random wander) =>
        [wander.Next(Places.Count), wander.Next(Places.Count)];

    /// <summary>Of an offer's lights, counted from 1.</summary>
    protected virtual string LightSound(int number) => lightSound;

    /// <summary>A machine that spins by itself takes this offer, rather than asking for the next.</summary>
    protected virtual bool IsGood(int index) => true;

    /// <summary>The whole offer is lit, and the player may answer.</summary>
    protected virtual void OnOffered() { }

    public override void TranIn()
    {
        base.TranIn();
        takeButton.Clicked.Add(Take);
        tryButton.Clicked.Add(TryAgain);
        Await(false);
    }

    public override void OnEnterGame()
    {
        for (var place = 0; place < Places.Count; place++)
            MonoFun.SetText_text(Places[place].GetBelow<Label>(), TextOf(place));
        MoveUp();
        Show(0);
    }

    void Show(int index)
    {
        Await(false);
        Index = index;
        var offer = GetOffer(index);
        MonoFun.SetText_text(counter, NameOf(index));
        total?.SetTo(0, 0);
        for (var place = 0; place < Places.Count; place++) Play(place, "normal");
        var (time, wander) = (index == 0 ? MoveTime : Blink, new Random(index));
        for (var end = time + blinkTime; time < end; time += Blink)
            this.After(time, () =>
            {
                foreach (var place in Blinking(wander)) Play(place, "blink");
                Sounds.PlayEffect(blinkSound);
            });
        this.After(time + Light, () => total?.SetTo(offer.Coins, Light * offer.Lit.Count));
        foreach (var (order, place) in offer.Lit.Index())
            this.After(time += Light, () =>
            {
                Play(place, "light");
                Sounds.PlayEffect(LightSound(order + 1));
            });
        this.After(time + Light, () =>
        {
            OnOffered();
            Await(true);
        });
    }

    void TryAgain() => Show(Index + 1);

    void Take()
    {
        Await(false);
        OnTaken(Index);
    }

    void Await(bool waiting)
    {
        takeButton.Interactable = waiting;
        tryButton.Interactable = waiting && Index < OfferCount - 1;
        _unattended?.Kill();
        if (waiting) _unattended = WhenUnattended(tryButton.Interactable && !IsGood(Index) ? TryAgain : Take);
    }

    protected void Play(int place, string trigger) =>
        MonoFun.FindAnimatorSetTrigger(Places.ElementAtOrDefault(place), "", trigger);
}
