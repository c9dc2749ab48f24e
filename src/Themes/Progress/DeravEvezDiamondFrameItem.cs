namespace Themes.Progress;

/// <summary>The frame of one cell, with the multiplier that the cell has gathered.</summary>
public sealed class DeravEvezDiamondFrameItem : PlayAnimatorMono
{
    /// <summary>Pictures by size: 1; 2; 3 and 4; and so on.</summary>
    public List<string> mDiamonds = [], mTitleDiamonds = [];

    /// <summary>The two that fly in, the one in the middle, and the one that carries the number.</summary>
    public Image? mDiamondL, mDiamondR, mDiamond, mTitleDiamond;

    public Label? mDiamondText;

    int mMultipler;
    bool isInit;
    Action? changeCallBack;

    public bool IsInit() => mMultipler == 0;
    public bool IsMax() => mMultipler == DeravEvezMachineData.MaxValue;

    /// <summary>The number follows when the clip says so.</summary>
    /// <param name="m">The cell's new value.</param>
    /// <param name="n">What the wild that landed has added.</param>
    public void SetMultipler(int m, int n)
    {
        (isInit, mMultipler) = (IsInit(), m);
        foreach (var diamond in new[] { mDiamondL, mDiamondR, mDiamond }) Show(diamond, mDiamonds, n);
    }

    public void OnBetChange(int m)
    {
        mMultipler = m;
        ShowTitle();
        PlayAnimation("idle");
    }

    public void OnHide()
    {
        (changeCallBack, mMultipler) = (null, 0);
        PlayAnimation("hide");
    }

    public void OnOut()
    {
        if (mMultipler > 0) PlayAnimation("out");
        mMultipler = 0;
    }

    /// <param name="callback">Runs at the moment when the wild comes out of the frame.</param>
    public void OnChangeSymbol(Action callback)
    {
        changeCallBack = callback;
        Show(mDiamond, mDiamonds, mMultipler);
        PlayAnimation("play");
    }

    // Called by the clips.
    public void PlayChangeCallBack() => changeCallBack?.Invoke();
    public void PlayFlyAudio() => AudioEntity.Instance.PlayEffect("Fly1");
    public void PlayFrameAudio() => AudioEntity.Instance.PlayEffect("Frame");

    public void SetMultiplerAnimation()
    {
        ShowTitle();
        AudioEntity.Instance.PlayEffect(isInit ? "ChangeText1" : "ChangeText2");
    }

    // Shown again, it doesn't play its last clip a second time.
    protected override void Shown() { }

    void ShowTitle()
    {
        Show(mTitleDiamond, mTitleDiamonds, mMultipler);
        if (mDiamondText != null) mDiamondText.Text = $"{mMultipler}";
    }

    static void Show(Image? image, List<string> pictures, int multiplier)
    {
        var size = multiplier / 2 + (multiplier > 2 ? multiplier % 2 : 0);
        if (image != null) image.Picture = pictures.ElementAtOrDefault(size) ?? "";
    }
}
