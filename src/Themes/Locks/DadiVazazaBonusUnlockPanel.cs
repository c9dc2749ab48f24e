using Engine.Animation;

namespace Themes.Locks;

/// <summary>
/// The meter, with a heap that grows in three stages. It plays "play" for a coin, "win" before the pick, then "idle".
/// </summary>
public sealed class DadiVazazaBonusUnlockPanel : PlayAnimatorMono
{
    public List<string> mDadiVazazaSprites = [];

    [Child("Image")] Image heap = null!;
    [Child("Track/Full")] Image full = null!;
    [Child("Track/Count")] Label text = null!;

    Action? mEnterGameCallBack;
    Motion? _filling;

    public void Show(int count, bool atOnce)
    {
        const int whole = DadiVazazaMachineData.mMaxBonusCount;
        OnInitImage(count >= 90 ? 2 : count >= 30 ? 1 : 0);
        text.Text = $"{count} / {whole}";
        _filling?.Kill();
        if (atOnce) full.FillAmount = (float)count / whole;
        else _filling = Tween.Run(full.FillAmount, (float)count / whole, 0.3, part => full.FillAmount = part,
            owner: this);
    }

    public void OnInitImage(int index) =>
        MonoFun.SetImage_Texture(heap, mDadiVazazaSprites.ElementAtOrDefault(index) ?? heap.Picture);
    public void SetOnEnterGameCallBack(Action callBack) => mEnterGameCallBack = callBack;

    /// <summary>Called by the clip "win".</summary>
    public void OnEnterBonusGame() => mEnterGameCallBack?.Invoke();
}
