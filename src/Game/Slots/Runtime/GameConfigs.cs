using System.Numerics;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// How a machine is laid out and how its reels feel: beside its <see cref="MachineController"/>, set by its screen
/// file. Speeds are reel heights a second, accelerations reel heights a second squared. What a screen leaves out of
/// reels and symbols follows from the machine's file.
/// </summary>
public class GameConfigs : Component
{
    /// <summary>
    /// Of the whole reel area and of one reel, in design units. A reel's width that is left at 1 follows from the
    /// number of reels.
    /// </summary>
    public float PanelWidth = 1, PanelHeight = 1, ReelPanelWidth = 1;

    /// <summary>The reel area is as large as the controller's node, which fills the window of its frame.</summary>
    public bool fillsWindow;

    /// <summary>Between reels whose width follows from their number.</summary>
    public float reelGap = 3;

    /// <summary>Anchors of the reel area within its parent; both 0, 0 leave it where it is.</summary>
    public Vector2 offsetMin, offsetMax;

    /// <summary>By display index.</summary>
    public ReelConfigs[]? reelConfigs;

    /// <summary>How long a winning line shows, and the pause after a win.</summary>
    public float TileAnimationDuration = 1.4f;

    /// <summary>How long each prize shows that respins collect at their end; 0 for as long as a line.</summary>
    public float collectTime;

    /// <summary>How long the first reel runs at least.</summary>
    public float firstReelRuntime = 0.4f;

    /// <summary>From one reel's stop to the next, and from one reel's start to the next.</summary>
    public float addTimeWhenReelIncrease = 0.35f, startDelayTimeAddWhenReelIncrease;

    /// <summary>
    /// Both times, and the fall at the stop, are that much shorter where every cell is a reel of its own.
    /// </summary>
    public float gridTimeFactor = 1;

    public float anticipationRunTime = 2;
    public float runningStateV = 10;

    /// <summary>At which a reel comes to its place, and how it slows down to that.</summary>
    public float stopV = 10, stopA = 30;

    /// <summary>
    /// At which it reaches its place: it slows down to that while the result comes in; 0 keeps <see cref="stopV"/>.
    /// </summary>
    public float landV;

    /// <summary>How far a reel falls below its place when it stops, in heights of a cell.</summary>
    public float backDistace = 0.15f;

    /// <summary>Least speeds down and up again.</summary>
    public float runBackDownV = 1, runBackUpV = 0.8f;

    public float backDownA = 20, backUpA = 20;

    // The same for a reel on which a feature may be won.
    public float anticipationStopV = 10, anticipationStopA = 20, anticipationFastRunV = 20, anticipationRunBackUpV = 1,
        anticipationBackDistace = 0.15f;

    /// <summary>
    /// How far a reel draws back before it runs, in heights of a cell, for how long, and how fast it then picks up
    /// speed; 0 starts at full speed.
    /// </summary>
    public float pullBackDistace, pullBackTime, runA;

    /// <summary>The frames of single reels shake while the reels run.</summary>
    public bool enableShakeReelShake;

    /// <summary>Cells move aside and shrink towards the reel's ends.</summary>
    public bool CheckSymbolXOffset;

    /// <summary>Reels shake at their stop instead of falling back.</summary>
    public bool enableShakeReelRun;

    public float amplitudeCoefficient = 3;
    public bool dontShowBigwinInRespining;

    /// <summary>The bonus game's win counts for the win tiers.</summary>
    public bool isShowBigWinInBonus;

    /// <summary>The first reel runs for <see cref="firstWiatRunTime"/>.</summary>
    public bool isPlayAnimationAtFirstRunTime;

    public float firstWiatRunTime = 0.4f;

    /// <summary>In place of either while the machine spins by itself.</summary>
    public float autoSpinRunTime = 0.2f;

    /// <summary>Copied for each reel, and for each cell. Without them plain ones are made.</summary>
    public BaseReel? reelPanel;

    public BaseSymbolElement? elementPanel;

    /// <summary>Copied behind and before each column, beside themselves.</summary>
    public Node? strip, shade;

    /// <summary>By symbol value.</summary>
    public ElementResource[]? elementResources;

    /// <summary>The screen file of win animations for symbols that name none.</summary>
    public string symbolAnimation = "";

    /// <summary>The machine's colours; empty for those that its file names.</summary>
    public string palette = "";

    /// <summary>By feature id, and by symbol value.</summary>
    public Sprite[] featureSprites = [], backgroundSprites = [];

    /// <summary>Drawn above the symbols' animations.</summary>
    public List<Node> aniTransfmAboveSymbolAniList = [];

    public TwistPara[] twistPara = [];

    /// <summary>All winning symbols move together, without lines.</summary>
    public bool mAwardLinesSymbolSync;

    public bool DrawPayLine = true;
    public bool IpadDialogStretchAdapter;
    public ETournamentBGColor eTournamentBGColor;

    public float GetFirstRunTime => isPlayAnimationAtFirstRunTime ? firstWiatRunTime : firstReelRuntime;

    /// <summary>Once, when the machine is set up.</summary>
    public virtual void OnInit()
    {
        if (eTournamentBGColor != ETournamentBGColor.Dialog)
            Stage.Bus.Send(SlotControllerConstants.SetTournamentPanelBgColorMsg, (int)eTournamentBGColor);
        if (mAwardLinesSymbolSync) DrawPayLine = false;
    }

    // With those that the screen left out.
    ReelConfigs[]? _reels;
    ElementResource[]? _symbols;

    public ReelConfigs GetReelConfigs(int index) => (_reels ?? reelConfigs)![index];
    public int GetReelNumber() => (_reels ?? reelConfigs)?.Length ?? 0;
    public Sprite? GetNormalSprite(int symbolValue) => At(Symbols, symbolValue)?.staticSprite;
    public Sprite? GetRunningSprite(int symbolValue) =>
        At(Symbols, symbolValue) is { } known ? known.fastStaticSprite ?? known.staticSprite : null;

    /// <summary>A screen file; nothing for a symbol that doesn't move.</summary>
    public string GetAnimation(int symbolValue) =>
        At(Symbols, symbolValue) is not { } known ? "" : known.animationGO == "" ? symbolAnimation : known.animationGO;

    public Sprite? GetBackground(int backgroundId) => At(backgroundSprites, backgroundId);
    public Sprite? GetFeatureSprite(int featureId) => At(featureSprites, featureId);
    public int RandGenSymbol() => Stage.Random.Next(Symbols?.Length ?? 0);
    public Sprite? RandGenSprite() => GetNormalSprite(RandGenSymbol());

    ElementResource[]? Symbols => elementResources ?? _symbols;

    /// <summary>Before each layout: fills in what the screen has left open.</summary>
    internal void Complete(MachineData data)
    {
        var layout = data.machineSubConfig;
        if (fillsWindow) (PanelWidth, PanelHeight) = (Node.Size.X, Node.Size.Y);
        _reels = new ReelConfigs[layout.reelNumber];
        for (var reel = 0; reel < _reels.Length; reel++)
            _reels[reel] = At(reelConfigs, reel) ?? new ReelConfigs { elementHeight = CellHeight(layout, reel) };
        Palette = palette != "" ? palette : DictionaryUtil.GetStringValue(data.machineConfig.PlistDict, "", "Palette");
        var columns = layout.GetXReelCount();
        ReelWidth = ReelPanelWidth == 1 && PanelWidth > columns
            ? (PanelWidth - (columns - 1) * reelGap) / columns : ReelPanelWidth;
        _symbols = Resources(data.itemManager, new(ReelWidth, _reels[0].elementHeight));
    }

    /// <summary>Of one reel, in design units.</summary>
    public float ReelWidth { get; private set; } = 1;

    /// <summary>Of the words over symbols.</summary>
    public float WordSize => _reels![0].elementHeight * 0.27f;

    /// <summary>The palette in use.</summary>
    public string Palette { get; private set; } = "";

    // Blanks lie half over their neighbours, so a column of n rows is as high as (n + 1) / 2 cells.
    float CellHeight(MachineSubConfig layout, int reel)
    {
        var rows = layout.IsGridModle() ? layout.GetYReelCountByReelIndex(reel) : layout.GetReelLenth(reel);
        return layout.overlapHalfSymbol ? PanelHeight * 2 / (rows + 1) : PanelHeight / rows;
    }

    ElementResource[] Resources(ItemManager symbols, Vector2 cell)
    {
        var made = new ElementResource[symbols.elementInfos.Keys.DefaultIfEmpty(-1).Max() + 1];
        for (var value = 0; value < made.Length; value++)
        {
            made[value] = new ElementResource();
            if (symbols.elementInfos.GetValueOrDefault(value) is not { } symbol
                || symbol.getStringValue("Picture", "") is not { Length: > 0 } picture)
                continue;
            var sprite = made[value].staticSprite = Sprite.InCell(picture, cell, symbol.getStringValue("Word", ""));
            made[value].fastStaticSprite = new Sprite(sprite.Picture + "~",
                sprite.Size with { Y = sprite.Size.Y * (1 + 2 * Picture.Streak) });
            // Painting takes its time: not where nobody looks.
            if (!SceneRenderer.Of(Stage).HasDrawn) continue;
            Pictures.Find(sprite.Picture)?.Preload();
            Pictures.Find(sprite.Picture + "~")?.Preload();
        }
        return made;
    }

    static T? At<T>(T[]? list, int index) where T : class =>
        list != null && index >= 0 && index < list.Length ? list[index] : null;
}
