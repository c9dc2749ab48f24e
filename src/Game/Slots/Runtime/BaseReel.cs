using System.Globalization;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// One reel: a short ring of cells, one more than it shows. Places are anchors of the reel's own rectangle, 0 at its
/// lower and 1 at its upper edge; row 0 is the lowest visible one.
/// </summary>
public class BaseReel : Component
{
    protected string? endSoundName;
    int _running;

    /// <summary>A run was asked for.</summary>
    public bool startRunTrigger { get; set; }

    /// <summary>A cell's height as a part of the reel's.</summary>
    public float elementRelativelyHeight { get; protected set; }

    /// <summary>How far a cell moves that goes from one end to the other.</summary>
    public float addWhenChange { get; protected set; }

    public ReelStateManager reelStateManager { get; protected set; } = null!;

    /// <summary>The machine or the reel before has asked it to stop.</summary>
    public virtual bool ShouldJumpToStop { get; set; }

    /// <summary>The place of the strip whose symbol the next entering cell shows.</summary>
    public int PostionOfReelData { get; set; }

    /// <summary>Holds the animations of its cells, above all reels.</summary>
    public Node? AnimationReel { get; set; }

    /// <summary>By how much the visible rows exceed the reel on either side.</summary>
    public float offsetFromMiddle { get; protected set; }

    /// <summary>It stops without a sound.</summary>
    public bool PlayReelStop { get; set; }

    /// <summary>Cells show the pictures of running symbols.</summary>
    public bool fastBySymbolState { get; set; }

    public bool isStop { get; set; }
    public int IndexOfDisplay { get; protected set; }

    /// <summary>The values that it stops on, with the strip's next one.</summary>
    public List<int> Result { get; } = [];

    public int ResultStartIndex { get; protected set; }

    /// <summary>It cuts its cells off by itself; else the machine does, for all reels together.</summary>
    public bool IsMasked { get; private set; }

    /// <summary>Visible rows.</summary>
    public int ElementNumber { get; protected set; }

    public GameConfigs elementConfigs { get; protected set; } = null!;

    /// <summary>In the order in which they stand along the way.</summary>
    public List<BaseSymbolElement> Elements { get; } = [];

    public MachineController machineController { get; protected set; } = null!;

    /// <summary>Row to cell, as far as the result has come in.</summary>
    public Dictionary<int, BaseSymbolElement> positionMap { get; } = [];

    /// <summary>Column and place in it.</summary>
    public int xIndex { get; set; }

    public int yIndex { get; set; }

    protected MachineData Data => machineController.machineData;
    protected ReelsAnimation Presentation => machineController.reelsAnimation;

    /// <summary>Its place in the running order; -1 while it is held.</summary>
    public int IndexOfRunning
    {
        get
        {
            var order = machineController.reelRunningSequence;
            if (_running < 0 || _running >= order.Count || order[_running] != this) _running = order.IndexOf(this);
            return _running;
        }
    }


    public bool IsEndReel => IndexOfRunning == machineController.reelRunningSequence.Count - 1;
    public float startDelayTime => elementConfigs.startDelayTimeAddWhenReelIncrease * IndexOfRunning * Pace;
    public float runDelayTime => elementConfigs.addTimeWhenReelIncrease * IndexOfRunning * Pace;

    /// <summary>By which the times of a reel of one cell are shorter.</summary>
    public float Pace => Data.machineSubConfig.IsGridModle() ? elementConfigs.gridTimeFactor : 1;
    public ReelConfigs reelConfig => elementConfigs.GetReelConfigs(IndexOfDisplay);

    protected override void Update()
    {
        if (machineController != null) BaseUpdate(Clock.Step);
    }

    public virtual void BaseUpdate(float timeStep) { }
    public virtual void JumpToStop() => ShouldJumpToStop = true;

    public virtual void TerminateReelRunningStateIfNeed()
    {
        if (ShouldStopAtOnce()) JumpToStop();
    }

    public virtual void InitElements(MachineController GameContronller, GameConfigs elementConfigs)
    {
        InitData(GameContronller, elementConfigs);
        Layout(ElementNumber + 1);
    }

    public virtual void InitData(MachineController GameContronller, GameConfigs elementConfigs)
    {
        machineController = GameContronller;
        IndexOfDisplay = GameContronller.Reels.IndexOf(this);
        positionMap.Clear();
        Elements.Clear();
        Result.Clear();
        this.elementConfigs = elementConfigs;
        var layout = Data.machineSubConfig;
        PostionOfReelData = GameContronller.GetStartPosition(IndexOfDisplay, ReelDataLenth());
        ElementNumber = layout.GetReelLenth(IndexOfDisplay);
        IsMasked = reelConfig.relativeHeight < 1 || layout.IsGridModle();
        if (IsMasked) Node.GetOrAdd<Mask>();
        elementRelativelyHeight = layout.IsGridModle()
            ? reelConfig.elementHeight * layout.GetYReelCountByReelIndex(IndexOfDisplay) / elementConfigs.PanelHeight
            : reelConfig.elementHeight / (elementConfigs.PanelHeight * reelConfig.relativeHeight);
    }

    public virtual void Layout(int layoutElementNumber)
    {
        float h = elementRelativelyHeight;
        var overlap = Data.overlapHalfSymbol;
        addWhenChange = overlap ? h * layoutElementNumber / 2 : h * layoutElementNumber;
        offsetFromMiddle = (h * (overlap ? ElementNumber / 2 : ElementNumber) - 1) / 2;
        var first = (overlap ? -h / 2 : 0) - offsetFromMiddle;
        var backgrounds = elementConfigs.backgroundSprites.Length > 0;
        for (var i = 0; i < layoutElementNumber; i++)
        {
            var number = i.ToString(CultureInfo.InvariantCulture);
            var cell = NewElement("Element" + number);
            if (AnimationReel is { } layer) cell.animationParent = layer.Add("AnimElement" + number).Stretch();
            Elements.Add(cell);
            if (backgrounds) cell.bgImage = Node.Add("bgImage" + number).Stretch().Add<Image>();
        }
        for (var i = 0; i < Elements.Count; i++)
        {
            var cell = Elements[i];
            var bottom = first + i * AddOffset();
            cell.Place(bottom, bottom + h);
            cell.InitElement(this, GenerateSymbolValue());
            cell.IndexOfDisplay = i;
            Advance();
        }
    }

    public virtual void StartRunnig() { }
    public virtual bool ShouldStoppedByPreReel() => !ShouldStopAtOnce();

    /// <summary>A reel after one on which a feature may be won waits for it, until the player taps STOP.</summary>
    public virtual bool ShouldStopAtOnce()
    {
        if (machineController.fastStop) return true;
        var order = machineController.reelRunningSequence;
        for (var i = 0; i < IndexOfRunning; i++)
            if (order[i].NeedPlayAnticipationEffect()) return false;
        return true;
    }

    public virtual void ResultConvert(List<int> reelResult, int ResultStartIndex)
    {
        Result.Clear();
        Result.AddRange(reelResult);
    }

    public virtual void PlayAnticipationAnimation()
    {
        if (NeedPlayAnticipationEffect()) Presentation.PlayAnticipationAnimation(IndexOfDisplay);
    }

    public virtual void StopAnticipationAnimation()
    {
        if (NeedPlayAnticipationEffect()) Presentation.StopAnticipationAnimation(IndexOfDisplay);
    }

    public virtual bool NeedPlayAnticipationEffect() => machineController.NeedPlayAnticipationEffect(IndexOfDisplay);
    public virtual void PlayAnticipationAnimationSlowEffect() =>
        Presentation.PlayAnticipationAnimationSlowEffect(IndexOfDisplay);
    public virtual BaseReelState? NextReelState(BaseReelState? currentReelState) => null;
    public virtual float GetBackDistance() =>
        NeedPlayAnticipationEffect() ? elementConfigs.anticipationBackDistace : elementConfigs.backDistace;

    public int ReelDataLenth() => Data.resultData.RandomStrips.GetStripCount(IndexOfDisplay);

    /// <summary>The symbol at the reading place; the place stays.</summary>
    public int GenerateSymbolValue() => Data.GenerateSymbolValue(IndexOfDisplay, PostionOfReelData % ReelDataLenth());

    /// <summary>From one row to the next.</summary>
    public float AddOffset() => Data.overlapHalfSymbol ? elementRelativelyHeight / 2 : elementRelativelyHeight;

    public float bottomElementMinY() => -elementRelativelyHeight - offsetFromMiddle;
    public float topElementMaxY() => addWhenChange - offsetFromMiddle;
    public float GetRunningV() => Presentation.GetRunningV(IndexOfDisplay);

    /// <summary>At which it reaches its place, coming at the given speed.</summary>
    public float GetLandV(float v) => elementConfigs.landV > 0 ? MathF.Min(v, elementConfigs.landV) : v;

    public float GetStopV() => Presentation.GetStopV(IndexOfDisplay);
    public Sprite? GetSymbolStaticSprite(int symbolValue) => Presentation.GetSymbolStaticSprite(this, symbolValue);

    public void PlayLanding()
    {
        foreach (var cell in Elements) cell.Land();
    }

    public void PlaySmartEffect() =>
        Presentation.PlaySmartEffect(IndexOfDisplay,
            Data.smartSoundGroup.smartEffectResult.getReelResult(IndexOfDisplay), positionMap);

    /// <summary>
    /// Reels of a wide machine climb through five sounds. A reel keeps its sound, whatever runs before it later. The
    /// tension ends with it.
    /// </summary>
    public void PlayReelEndSound()
    {
        if (NeedPlayAnticipationEffect())
            AudioEntity.Instance.StopAnticipationSoundEffect(machineController.Dialog);
        if (PlayReelStop || Data.machineSubConfig.IsGridModle()) return;
        var reels = machineController.Reels.Count;
        endSoundName ??= string.Create(CultureInfo.InvariantCulture,
            $"ReelStop{(reels < 4 ? reels : 5)}_{IndexOfRunning + 1}");
        AudioEntity.Instance.PlayReelStopEffect(endSoundName);
    }

    static readonly Comparison<BaseSymbolElement> Upwards = static (a, b) =>
        a.Bottom.CompareTo(b.Bottom), Downwards = static (a, b) => b.Bottom.CompareTo(a.Bottom);

    /// <summary>The next cell to leave comes first.</summary>
    public void SortElements() => Elements.Sort(reelConfig.isReverse ? Downwards : Upwards);

    /// <summary>From now on it runs upwards, or downwards again.</summary>
    public void Turn(bool upwards)
    {
        reelConfig.isReverse = upwards;
        SortElements();
    }

    /// <summary>Shows the strip from a place on; below 0 from any.</summary>
    public void ChangeAllValueByIndex(int postionOfReelData)
    {
        PostionOfReelData = postionOfReelData < 0 ? Stage.Random.Next(ReelDataLenth()) : postionOfReelData;
        for (var row = 0; row < positionMap.Count; row++)
        {
            positionMap[row].symbolValue = GenerateSymbolValue();
            Advance();
        }
    }

    public void HideAllElements() => Show(false);
    public void ShowAllElements() => Show(true);
    public void OnWaitting() => isStop = false;

    public void DestroyReel()
    {
        AnimationReel?.Destroy();
        Node.Destroy();
    }

    protected void Advance() => PostionOfReelData = (PostionOfReelData + 1) % ReelDataLenth();

    void Show(bool shown)
    {
        foreach (var cell in Elements) cell.Node.ActiveSelf = shown;
    }

    BaseSymbolElement NewElement(string name)
    {
        if (elementConfigs.elementPanel is { } template)
        {
            var copy = Copy.Of(template.Node, Node, name);
            copy.Stretch();
            copy.ActiveSelf = true;
            return copy.Get<BaseSymbolElement>()!;
        }
        var cell = new AnimatorElement();
        var node = new Node(name);
        cell.staticImage = node.Add("Symbol").Stretch().Add("Image").Stretch().Add(new Image { Touch = false });
        node.Stretch().Add(cell);
        return Node.Add(node).Get<BaseSymbolElement>()!;
    }
}
