using Game.Slots.Runtime;

namespace Events.Cooking;

public sealed partial class CookingMasterManager
{
    /// <summary>The tutorial begins on the map of levels.</summary>
    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (guide && mGuideIndex <= 2) OpenLevelDialog(callBack: callback);
        else Open<CookingMasterMainDialog>(closed: callback);
    }

    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice(nameof(CookingMasterStartDialog), callback);

    public void OpenCurrencyMaxDialog() => OpenOverSpinCountNotice("CookingMasterMaximumCurrencyDialog");

    public void OpenLevelDialog(Action? startBack = null, Action? callBack = null) =>
        Open<CookingMasterLevelDialog>(_ => startBack?.Invoke(), callBack);

    /// <summary>The bistro leads here by itself, and who taps a basket at once is here before it.</summary>
    public void OpenBuffDialog()
    {
        if (!DialogManager.IsOpen<GameBoostersDialog>()) OpenDialog("CookingMasterBuffDialog", part: "Buff");
    }

    public void OpenLevelAwardDialog()
    {
        if (ShowLevelAward) Open<CookingMasterLevelAwardDialog>();
    }

    public void OpenRoundAwardDialog(Action? callBack = null)
    {
        if (ShowRoundAward) Open<CookingMasterRoundAwardDialog>(closed: callBack);
    }

    /// <summary>Opens a dialog at once. Each has the bundle of its own name, such as "CookingMasterCook".</summary>
    public void Open<T>(Action<T>? init = null, Action? closed = null) where T : UIDialog => OpenDialog(typeof(T).Name,
        closed, part: typeof(T).Name[Key.Length..^"Dialog".Length], init: dialog => init?.Invoke((T)dialog));
}
