/*
 * Play fills the dialog for one machine, then Update adds up the time, moves the bar and closes
 * the dialog at the end. LocalAdMediation reads Watched as the dialog begins to go, to decide on
 * the reward.
 */
using Engine.Graphics;
using Game.Dialogs;
using Game.Lobby;

namespace Game.Ads.Networks;

/// <summary>A few seconds of advert for a machine, with a countdown; then it goes. It can be left before.</summary>
public sealed class AdvertDialog : UIDialog
{
    [Child("ContentPanel/Slider")] Engine.Controls.Slider _bar = null!;

    float _played;
    bool _pays;

    public float seconds = 6;

    public bool Watched => _played >= seconds;

    public void Play(string machine, bool pays)
    {
        var art = MachineArt.Of(machine);
        _pays = pays;
        Node.Get<MachineCardArt>("ContentPanel/Machine")!.Show(art);
        Node.Get<Image>("Ground")!.Palette = art.Palette;
        Node.Write("ContentPanel/Title", art.Title);
        // Without a feature the label keeps the text it has.
        if (art.Feature != "") Node.Write("ContentPanel/Feature", art.Feature.ToUpperInvariant());
        for (var i = 0; i < 3; i++)
            MonoFun.FindImageAndSetTexture(Node, FormattableString.Invariant($"ContentPanel/Symbols/Hero{i}"),
                art.Picture(i));
    }

    protected override void Update()
    {
        base.Update();
        // Time stops counting once the dialog is on its way out, so leaving early can't turn into
        // Watched while it fades.
        if (Watched || MUIDisplayState == UIDisplayState.Showouting) return;
        _played += Clock.Step;
        _bar.Value = _played / seconds;
        // Rounds up: after 0.5 of 6 seconds 5.5 are left and it reads 6, and it reaches 0 only
        // when the advert is over.
        var left = (int)MathF.Ceiling(seconds - _played);
        _bar.Node.Write("Text", FormattableString.Invariant($"{(_pays ? "YOUR REWARD IN" : "ENDS IN")} {left}"));
        if (Watched) Close();
    }
}
