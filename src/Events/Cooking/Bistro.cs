namespace Events.Cooking;

/// <summary>Short ways for cooking's screens.</summary>
static class Bistro
{
    public static CookingMasterManager Kitchen => CookingMasterManager.Instance;

    public static void Send(string message) => Stage.Current.Bus.Send(message);

    public static void ShowDish(this Node node, string path, string id) =>
        Kitchen.SetFoodsIconByRes(id, picture => MonoFun.FindImageAndSetTexture(node, path, picture));

    public static void ShowMaterial(this Node node, string path, string id) =>
        Kitchen.SetMaterialsIconByRes(id, picture => MonoFun.FindImageAndSetTexture(node, path, picture));

    /// <summary>Switched off and dark, or neither.</summary>
    public static void Allow(this Button button, bool allowed) =>
        button.Node.GetOrAdd<ImageSetGrayTools>().Enabled = !(button.Interactable = allowed);

    /// <summary>Steps through pages that go round.</summary>
    public static int Turn(int page, int by, int pages) => pages == 0 ? 0 : (page + by + pages) % pages;

    public static void CountDown(this UIDialog dialog) =>
        LastCall.CountDown(dialog, Kitchen.GetExpireDateTime(), form: TimeForm.DaysUpper);

    /// <summary>Shows the hint of the tutorial's present step, if it is one of these.</summary>
    public static void ShowHint(this Node screen, params int[] steps)
    {
        foreach (var step in steps)
            Fade.Switch(screen.Find($"GuidePanel/{step}"), Kitchen.guide && Kitchen.mGuideIndex == step);
    }
}
