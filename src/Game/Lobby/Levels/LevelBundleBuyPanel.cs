using Game.Actions;

namespace Game.Lobby;

/// <summary>A badge that tells the value of the best bundle on offer.</summary>
public sealed class LevelBundleBuyPanel : Component
{
    /// <summary>The first of the offers with the largest multiple; null when none stands.</summary>
    public static QMEvent? Best => EventManager.Instance.GetQMEventListByEnterName("OnLevelBundle")
        ?.Where(static offer => offer.CheckSatisfy() && Multiple(offer) > 0).MaxBy(Multiple);

    protected override void Created()
    {
        Listen(LevelBundleUI.LevelBundlePurchase, OnLevelBundle);
        Listen("OnLevelCloseMsg", OnLevelBundle);
    }

    protected override void Shown() => OnLevelBundle();

    static float Multiple(QMEvent offer) => offer.GetParaFloatByPath("Multiplier");

    void OnLevelBundle()
    {
        if (Best is { } offer) MonoFun.FindTextAndSetText(Node, "Text", Utilities.TestPercentString(Multiple(offer)));
    }
}
