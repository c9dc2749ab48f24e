/*
 * Puts a closed pack in front of the dealing that the base dialog does. The base calls Begin once
 * the cards are taken, and from there a tap runs Tear, which ends in Deal, or OpenAll gathers the
 * waiting packs into one other dialog. Both ways share _opened, so only the first one chosen runs.
 */
using System.Collections;
using Engine.Animation;

namespace Events.Album.Packs;

/// <summary>A pack that the player tears open first. While more wait, all can be opened at once.</summary>
public sealed class BrixaCardAddCardBagDialog : BrixaCardAddCardsDialog
{
    bool _opened;

    protected override void Begin()
    {
        var kind = DictionaryUtil.GetDictStringByKey(qmAction!.para, "Pack");
        foreach (var part in new[] { "Cards/Pack/Body", "Cards/Pack/Top" })
            foreach (var foil in Node.Find(part)!.GetAllBelow<Image>()) foil.Palette = BrixaCardAward.PaletteOf(kind);
        Node.Get<Label>("Cards/Pack/Body/Text")!.Palette = BrixaCardAward.PaletteOf(kind);
        Node.Paint("Cards/Pack/Body/Sign", BrixaCardAward.SignOf(kind));
        Node.Write("Cards/Pack/Body/Text", AlbumViews.Spins(Cards.Count, "CARD"));
        Node.OnTap("Cards", () =>
        {
            if (!_opened) Run(Tear());
        });
        // Source is the text already reworded for players, not the raw value from the event.
        Node.Switch("OpenAll", Album.Packs.Count > 0 && Source != "Purchase");
        Node.Write("OpenAll/RedPoint/Text", $"x{Album.Packs.Count + 1}");
        Node.OnTap("OpenAll/BtnOpenAll", OpenAll);
    }

    IEnumerator Tear()
    {
        // Set before the first wait, so that taps during the tearing start nothing more.
        _opened = true;
        Node.Switch("OpenAll", false);
        Node.Get<Animator>("Cards")!.Trigger("hit");
        AlbumViews.Sound("card_tear");
        yield return Wait.Seconds(0.55);
        Show.Burst(70, flash: true);
        yield return Wait.Seconds(0.44);
        Node.Switch("Cards", false);
        yield return Deal();
    }

    void OpenAll()
    {
        if (_opened || MUIDisplayState != UIDisplayState.Normal) return;
        _opened = true;
        var packs = Album.Packs.ToList();
        // ToList makes TakePack run for the waiting packs now, not when the next dialog opens.
        // Looping over a copy keeps the count steady if taking a pack alters Album.Packs.
        var cards = Cards.Concat(packs.SelectMany(static pack => Album.TakePack(pack.eventID))).ToList();
        var title = Node.Get<Label>("TitleText")!.Text;
        Lead(() => Album.Open<BrixaCardOpenAllDialog>(all => all.InitCard(cards, packs.Count + 1, title)));
    }
}
