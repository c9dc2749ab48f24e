using System.Collections;
using Engine.Controls;
using Engine.Graphics;
using Game.Resources;

namespace Game.Dialogs;

/// <summary>Covers the screen while a bundle is loaded, so that a dialog from it can open without a stall.</summary>
public sealed class AsyncLoadAssetBundleDialog : UIDialog
{
    public const string LoadPanelPath = "Prefab/Loading/LoadPanel", LoadPanel = "LoadPanel";

    /// <summary>Of frame time to progress while the bundle loads.</summary>
    const float Pace = 0.2f;

    Slider? Slider;
    Label? SliderText, DescText;

    public override void InitUI()
    {
        base.InitUI();
        if (MonoFun.LoadSceneObjectBypath(LoadPanelPath, Node, panel => panel.Name = LoadPanel) is not { } panel)
            return;
        Features.ThemeBGManager.Dress(panel, Features.ThemeBGManager.Instance.GetThemeLoadPanel());
        Slider = MonoFun.FindTAndDoAction<Slider>(panel, "LoadPanel/Slider/");
        SliderText = MonoFun.FindTextAndDoAction(panel, "LoadPanel/Slider/Text/", null);
        DescText = MonoFun.FindTextAndSetText(panel, "LoadPanel/Slider/DescText/", "");
        AddDelayAction(5, () => Close());
    }

    /// <param name="complete">Called once, when the bundle is there or has had its time: who waits for the bundle goes
    /// on.</param>
    public void AsyncLoadAssetBundle(string bundleName, Action complete) => Run(Load(bundleName, complete));

    public void SetSliderValue(float showProgress)
    {
        var value = Math.Min(showProgress, 1);
        MonoFun.SetTextWithEmpty_text(SliderText, Utilities.TestPercentString(value));
        // A shorter fill wouldn't show its round ends.
        if (Slider != null) Slider.Value = Math.Max(value, 0.0534f);
    }

    IEnumerator Load(string bundleName, Action complete)
    {
        var loaded = false;
        AssetBundleManager.LoadAssetBundle(bundleName, null, _ => loaded = true);
        float target = 0, shown = 0;
        while (target < 0.9f && !loaded)
        {
            target += (float)Clock.Step * Pace;
            if (shown < target) SetSliderValue(shown += 0.01f);
            yield return null;
        }
        Stage.Guard(complete, $"bundle {bundleName}");
        while (shown < 1)
        {
            SetSliderValue(shown = Math.Min(shown + 0.014f, 1));
            yield return null;
        }
        yield return null;
        Close();
    }
}
