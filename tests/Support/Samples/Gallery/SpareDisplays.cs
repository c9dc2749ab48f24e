/*
 * Shows displays with made-up values, and plays the server and the resource manager for those that
 * load something. Created starts a local archive server and hands its address to the downloader,
 * Started fills the bars, numbers and awards and ends with Load, and Gone stops the server.
 */
using Engine.Animation;
using Game.Actions.Awards;
using Game.Resources;
using Spare.Bars;
using Spare.Displays;

namespace Support.Samples.Gallery;

/// <summary>Bars, numbers, pictures and awards.</summary>
public sealed class SpareDisplays : Component
{
    /// <summary>
    /// Height of the surface inside the glass; its width is worked out from this in Started, so the
    /// two stay in step.
    /// </summary>
    const float Level = 24;

    [Child("Even/Bar")] UIProgress even = null!;
    [Child("Upright/Bar")] HightSliderMgr upright = null!;
    [Child("Rider/Ride")] FX_Process rider = null!;
    [Child("Ball/Glass")] CircularCrossSectionWidth glass = null!;
    [Child("Ball/Glass/Surface")] Node surface = null!;
    [Child("Twice/Number")] IncreaseTextList number = null!;
    [Child("Typing/Field")] InputFieldWithClick field = null!;
    [Child("Typing/Count")] Label taps = null!;
    [Child("Loading/Picture")] ResourceLoadComponent loading = null!;
    [Child("Archive/Picture")] ObservableZipDownloader archived = null!;

    /// <summary>
    /// Null until Created has run, which is why Gone checks it.
    /// </summary>
    ArchiveServer? _server;

    protected override void Created()
    {
        // The entry in the archive is named after the downloader's own imgFile, so both sides use
        // one name for the picture.
        _server = new(archived.imgFile, Engine.Files.Content.File("pictures/1f3f0.png"));
        archived.url = _server.Url;
    }

    protected override void Gone() => _server?.Dispose();

    protected override void Started()
    {
        even.SetCurrentIncreaseFromZero(80);
        upright.SetValueSmooth(0.75f);
        Tween.Run(0f, 0.8f, 2, rider.SetProcess, owner: this);
        (surface.Size, surface.LocalPosition) = (new(2 * glass.GetCircularCrossSectionWidth(Level), 5), new(0, Level));
        number.SetTo(1_234_567);
        MonoFun.FindTextSizeAdapterAnsSetText(Node, "Fitting/Short", "1,234,567");
        MonoFun.FindTextSizeAdapterAnsSetText(Node, "Fitting/Long", "123,456,789,012,345,678");
        foreach (var (name, kind) in new[] { ("One", "Gems"), ("More", "Coins"), ("Bought", "Coins") })
            Node.Get<GoodsIconUI>("Awards/" + name)!.Init(new AwardNode { Type = kind, Count = 25 });
        var booster = AwardNodeManager.CreateAwardNode("WinnerBooster");
        (booster.Type, booster.Count) = ("WinnerBooster", 7200);
        Node.Get<BuffAward>("Awards/Buff")!.BuffAwardInit(booster, "", "{0} {1}");
        // Kept alive by the click handler below, so it goes on counting after Started has
        // returned.
        var count = 0;
        field.onPointerClick = () => taps.Text = $"TAPPED {++count} TIMES";
        Load();
    }

    /// <summary>As the resource manager tells it.</summary>
    void Load()
    {
        // The load is asked for before the two messages go out, so its callback is already in
        // place. All three use the name castle.png, and the messages add 1f3f0 as the picture that
        // stands behind it.
        const string name = "castle.png", picture = "1f3f0";
        loading.LoadTextureResourceByPath(name, shown => loading.Get<Image>()!.Picture = shown);
        Stage.Bus.Send(ResourceManager.ResourceManagerLoadTextureMsg, name, picture);
        Stage.Bus.Send(ResourceManager.LoadSpriteResourceSuccessMsg, name, picture);
    }
}
