namespace Themes.Locks;

/// <summary>
/// The meter, with a heap that grows in three stages. It plays "play" for a coin, "win" before the pick, then "idle".
/// </summary>
public sealed class DadiVazazaBonusUnlockPanel : PlayAnimatorMono
{
    public List<string> mDadiVazazaSprites = [];

    [Child("Image")] Image heap = null!;
    [Child("Track/Full")] ImageFillAmountSmooth full = null!;
    [Child("Track/Count")] Label text = null!;

    Action? mEnterGameCallBack;

    public void Show(int count, bool atOnce)
    {
        const int whole = DadiVazazaMachineData.mMaxBonusCount;
        OnInitImage(count >= 90 ? 2 : count >= 30 ? 1 : 0);
        text.Text = $"{count} / {whole}";
        if (atOnce) full.SetValue((float)count / whole);
        else full.SetValueSmooth((float)count / whole);
    }

    public void OnInitImage(int index) =>
        MonoFun.SetImage_Texture(heap, mDadiVazazaSprites.ElementAtOrDefault(index) ?? heap.Picture);
    public void SetOnEnterGameCallBack(Action callBack) => mEnterGameCallBack = callBack;

    /// <summary>Called by the clip "win".</summary>
    public void OnEnterBonusGame() => mEnterGameCallBack?.Invoke();
}
