using System.Numerics;
using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Packs;

/// <summary>
/// Light and counters of the stage on which a pack opens. The album has the whole pack already, so the counters begin
/// without it and catch up card by card.
/// </summary>
sealed class PackShow(Node screen, List<Granted> cards)
{
    readonly List<Granted> _faceDown = [.. cards];

    static BrixaCardGameLevelInfo Season => BrixaCardGameManager.Instance.Season;

    public void ShowCounters()
    {
        var spare = _faceDown.Where(static next => !next.IsNew).Sum(static next => next.Card.GetCardStarCount());
        screen.Switch("Counters", true);
        screen.Write("Counters/Album/Text",
            $"{Season.Collected - _faceDown.Count(static next => next.IsNew)}/{Season.CardCount}");
        screen.Write("Counters/Stars/Text", (long)Math.Max(0, Season.GetMoreStarCount() - spare));
    }

    public void Burst(int sparks, bool flash)
    {
        screen.Get<Particles>("ContentPanel/Sparks")!.Emit(sparks);
        if (flash) screen.Get<Animator>("Flash")!.Trigger("flash");
    }

    /// <summary>The light gives a card's rank away before it turns.</summary>
    public void Hint(BrixaCard card)
    {
        var colour = new Colour(card.IsAceCard() ? 0x3CE8A8u : card.IsGoldCard() ? 0xFF9E14u
            : card.level switch { 1 => 0x7BE84Au, 2 => 0x3BC1FFu, 3 => 0xB04BFFu, _ => 0xFF5AB4u });
        screen.Get<Rays>("Rays")!.Colour = colour with { A = card.IsNormalCard() ? 0.45f : 0.9f };
    }

    /// <summary>A card has turned: below it stands what it is good for. True when it has filled its group.</summary>
    public bool Reveal(Node view, Granted granted)
    {
        _faceDown.Remove(granted);
        var (card, isNew) = granted;
        var group = card.myBrixaCardGroup;
        var all = group.brixaCardList.Count;
        var held = group.Collected - _faceDown.Count(next => next.IsNew && next.Card.myBrixaCardGroup == group);
        var fills = isNew && held == all;

        var note = view.Spawn("", "BrixaCardPackNote");
        note.LocalPosition = new(0, -128);
        note.Switch("Group", isNew);
        note.Switch("Spare", !isNew);
        note.Paint("Group/Icon", group.icon);
        note.Write("Group/Name", group.name.ToUpperInvariant());
        note.Write("Spare/Text", $"+{card.GetCardStarCount()}");
        Tween.Run(held - 1f, held, 0.3,
            part => note.Bar("Group/Slider", part / all, fills ? "FULL!" : $"{held} / {all}"),
            delay: 0.3, owner: note);
        note.Pop(delay: 0.3);

        // It shrinks and grows again: cards may turn so fast that it would never be there.
        var light = screen.Find("ContentPanel/Light")!;
        light.Scale *= 0.6f;
        light.ScaleTo(new(card.IsNormalCard() ? 1 : 1.5f), 0.3, ActionCurve.EaseOutBack);
        Burst(!card.IsNormalCard() || fills ? 70 : isNew ? 12 + 6 * card.level : 6,
            flash: !card.IsNormalCard() || fills);
        if (fills) screen.Switch("Confetti", true);
        Send(isNew ? card.icon : "star", screen.Find(isNew ? "Counters/Album" : "Counters/Stars")!);
        return fills;
    }

    void Send(string picture, Node counter)
    {
        var token = counter.Parent!.Add(Copy.Of(screen.Find("Counters/Token")!));
        var to = counter.LocalPosition + counter.Find("Icon")!.LocalPosition;
        token.Paint("", picture);
        Tween.Run(0f, 1f, 0.5, t =>
        {
            token.ActiveSelf = t > 0;
            token.LocalPosition = to * t + new Vector2(0, 140 * MathF.Sin(t * MathF.PI));
            token.Scale = new(1 - 0.5f * t);
        }, ActionCurve.Linear, delay: 0.45, owner: counter).Then(() =>
        {
            token.Destroy();
            counter.Find("Icon")!.Pop();
            ShowCounters();
        });
    }
}
