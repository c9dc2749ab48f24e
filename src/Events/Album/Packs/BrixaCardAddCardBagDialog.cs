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
        foreach (var foil in Node.Find("Cards/Pack")!.GetAllBelow<Image>()) foil.Palette = BrixaCardAward.PaletteOf(kind);
        Node.Get<Label>("Cards/Pack/Body/Text")!.Palette = BrixaCardAward.PaletteOf(kind);
        Node.Paint("Cards/Pack/Body/Sign", BrixaCardAward.SignOf(kind));
        Node.Put("Cards/Pack/Body/Text", AlbumViews.Spins(Cards.Count, "CARD"));
        Node.Tap("Cards", () =>
        {
            if (!_opened) Run(Tear());
        });
        Node.Show("OpenAll", Album.Packs.Count > 0 && Source != "Purchase");
        Node.Put("OpenAll/RedPoint/Text", $"x{Album.Packs.Count + 1}");
        Node.Tap("OpenAll/BtnOpenAll", OpenAll);
    }

    IEnumerator Tear()
    {
        _opened = true;
        Node.Show("OpenAll", false);
        Node.Get<Animator>("Cards")!.Trigger("hit");
        AlbumViews.Sound("card_tear");
        yield return Wait.Seconds(0.55);
        Node.Get<Particles>("ContentPanel/Sparks")?.Emit(50);
        yield return Wait.Seconds(0.44);
        Node.Show("Cards", false);
        yield return Deal();
    }

    void OpenAll()
    {
        if (_opened || MUIDisplayState != UIDisplayState.Normal) return;
        _opened = true;
        var packs = Album.Packs.ToList();
        var cards = Cards.Concat(packs.SelectMany(static pack => Album.TakePack(pack.eventID))).ToList();
        Lead(() => Album.Open<BrixaCardOpenAllDialog>(all => all.InitCard(cards, packs.Count + 1)));
    }
}
