using System.Numerics;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// One cell of a reel: a symbol's picture, a background and a mark perhaps. Its animations play in a layer above all
/// reels, in a slot that keeps to the cell's place.
/// </summary>
public partial class BaseSymbolElement : Component
{
    /// <summary>The symbol. The node around it is hidden while an animation plays.</summary>
    public Image? staticImage;

    /// <summary>The value of a coin symbol.</summary>
    public Label? CoinsText;

    /// <summary>The word over a symbol, such as WILD.</summary>
    public Label? wordText;

    public Image? featureImage;
    public Vector2 ScaleFacter = Vector2.One;

    protected int _symbolValue, _indexOfDisplay;
    protected float midY, offsetX;

    public Image? bgImage { get; set; }

    /// <summary>The cell's slot in the layer of animations.</summary>
    public Node? animationParent { get; set; }

    public int IndexOfList { get; protected set; }
    public BaseReel ReelContronller { get; protected set; } = null!;

    /// <summary>The animation that was made for the present symbol.</summary>
    public Node? AnimationGO { get; protected set; }

    public Node myRectTransfm => Node;
    public bool HasBackground => bgImage is { Picture.Length: > 0 };

    /// <summary>The lower edge as a part of the reel's height.</summary>
    public float Bottom { get; protected set; }

    /// <summary>An index into the machine's symbols.</summary>
    public int symbolValue
    {
        get => _symbolValue;
        set
        {
            _symbolValue = value;
            OnSymbolVauleChanged();
        }
    }

    /// <summary>The cell's row. Setting it takes the row from whoever had it.</summary>
    public int IndexOfDisplay
    {
        get => _indexOfDisplay;
        set
        {
            _indexOfDisplay = value;
            ReelContronller.positionMap[value] = this;
            // The cell beyond a masked reel would cast its shadow into the visible ones.
            if (staticImage != null && ReelContronller.IsMasked)
                staticImage.Shadow = value < ReelContronller.ElementNumber;
            SetSiblingIndex(value);
        }
    }

    /// <summary>Moves it along the reel, by anchors.</summary>
    public void Place(float bottom, float top)
    {
        Bottom = bottom;
        Node.SetAnchors(new(Node.AnchorMin.X, bottom), new(Node.AnchorMax.X, top));
    }

    public virtual void InitElement(BaseReel ReelContronller, int SymbolIndex)
    {
        this.ReelContronller = ReelContronller;
        _symbolValue = SymbolIndex;
        OnSymbolVauleChanged();
        _indexOfDisplay = IndexOfList = ReelContronller.Elements.IndexOf(this);
        AnimationGO = null;
        ReelContronller.positionMap[_indexOfDisplay] = this;
        ChangeBackGroundInfo(Node);
    }

    public virtual void SetStaticSprite(Sprite? sprite)
    {
        if (staticImage is not { } image) return;
        image.Enabled = sprite != null;
        if (wordText is { } word)
        {
            (word.Text, word.Size) = (sprite?.Word ?? "", ReelContronller.elementConfigs.WordSize);
            word.Enabled = word.Text != "";
        }
        if (sprite == null)
        {
            image.Node.Scale = Vector2.One;
            return;
        }
        // A picture larger than the cell reaches over its edges.
        var configs = ReelContronller.elementConfigs;
        image.Node.Scale = new Vector2(sprite.Size.X / configs.ReelWidth,
            sprite.Size.Y / ReelContronller.reelConfig.elementHeight) * ScaleFacter;
        image.KeepAspect = false;
        image.Picture = sprite.Picture;
    }

    public virtual void PlayAnimation(string animationId) { }
    public void PlayAnimation(AnimationState animation) => PlayAnimation(Names[(int)animation]);
    public virtual void HideAnimation() { }
    public virtual void StopAnimation() { }
    public virtual void PauseAnimation() { }

    public virtual void LoadAnimation()
    {
        DestroyAnimation();
        if (animationParent != null) AnimationGO = LoadAnimation(_symbolValue, animationParent);
    }

    /// <summary>The animation of any symbol, as this cell would show it; null when the symbol has none.</summary>
    public Node? LoadAnimation(int value, Node parent)
    {
        var name = ReelContronller.elementConfigs.GetAnimation(value);
        if (name == "" || Templates.Load(name) is not { } made) return null;
        (var own, _symbolValue) = (_symbolValue, value);
        foreach (var part in made.GetAllBelow<ISymbolPart>()) part.Show(this);
        _symbolValue = own;
        return parent.Add(made);
    }

    public void DestroyAnimation()
    {
        AnimationGO?.DestroyNow();
        AnimationGO = null;
    }

    public virtual void ChangeColor(float r, float g, float b, float a)
    {
        var colour = new Colour(r, g, b, a);
        if (staticImage != null) staticImage.Colour = colour;
        if (CoinsText != null) CoinsText.Colour = colour;
        if (wordText != null) wordText.Colour = colour;
    }

    /// <summary>Which mark the symbol carries; -1 for none.</summary>
    public virtual int GetFeatureId() =>
        ReelContronller.machineController.machineData.itemManager.elementInfos.GetValueOrDefault(
            _symbolValue)?.featureId ?? -1;

    public virtual void SetFeature(Sprite? sprite) => Set(featureImage, sprite);
    public virtual void SetBackGround(Sprite? sprite) => Set(bgImage, sprite);

    /// <summary>Background and animation slot follow the cell.</summary>
    public virtual void ChangeBackGroundInfo(Node trans)
    {
        if (bgImage != null) Follow(bgImage.Node, trans);
        if (animationParent != null) Follow(animationParent, trans);
    }

    public virtual void OnSymbolVauleChanged()
    {
        var configs = ReelContronller.elementConfigs;
        SetStaticSprite(ReelContronller.GetSymbolStaticSprite(_symbolValue));
        if (bgImage != null) SetBackGround(configs.GetBackground(_symbolValue));
        if (featureImage != null) SetFeature(configs.GetFeatureSprite(GetFeatureId()));
        ReelContronller.machineController.OnSymbolVauleSet(this);
    }

    /// <summary>Lower rows are drawn over higher ones, all cells over all backgrounds.</summary>
    public virtual void SetSiblingIndex(int _indexOfDisplay)
    {
        var rows = ReelContronller.ElementNumber;
        Node.SiblingIndex = (bgImage == null ? rows : 2 * rows + 1) - _indexOfDisplay;
        if (animationParent != null) animationParent.SiblingIndex = rows - _indexOfDisplay;
    }

    /// <summary>On reels that look curved, cells move aside and shrink towards the ends.</summary>
    public void DealXOffsetByY()
    {
        if (!ReelContronller.elementConfigs.CheckSymbolXOffset) return;
        var reel = ReelContronller.reelConfig;
        midY = Bottom + ReelContronller.elementRelativelyHeight / 2;
        var away = MathF.Abs(midY - 0.5f);
        offsetX = away * reel.offsetX;
        Node.SetAnchors(new(offsetX, Node.AnchorMin.Y), new(1 + offsetX, Node.AnchorMax.Y));
        Node.Scale = new(1 - 2 * away * (1 - reel.offsetXScale));
    }

    static readonly string[] Names = Enum.GetNames<AnimationState>();

    static void Follow(Node node, Node trans)
    {
        node.SetAnchors(trans.AnchorMin, trans.AnchorMax);
        if (node.Scale != trans.Scale) node.Scale = trans.Scale;
    }

    static void Set(Image? image, Sprite? sprite)
    {
        if (image == null) return;
        image.Picture = sprite?.Picture ?? "";
        image.Node.ActiveSelf = sprite != null;
    }
}

/// <summary>A part of a symbol's animation that shows the symbol itself, so that one animation serves many.</summary>
public interface ISymbolPart
{
    /// <summary>Before the animation is shown.</summary>
    void Show(BaseSymbolElement cell);
}
