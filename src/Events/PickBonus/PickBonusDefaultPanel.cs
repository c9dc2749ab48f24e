using Game.Resources;

namespace Events.PickBonus;

/// <summary>The place on an offer for the pick bonus's badge, which is there while that runs.</summary>
public sealed class PickBonusDefaultPanel : Component
{
    public const string Panel_Path = "{0}/PickBonusPanel";

    protected override void Created()
    {
        var features = NormalFeatureManager.Instance;
        if (!features.CheckNormalFeatureExist(PickBonusMainDialog.Key) || Node.Children.Count > 0) return;
        var bundle = features.GetGamePendantBundleName(PickBonusMainDialog.Key);
        if (AssetBundle.LoadTemplate(bundle, Panel_Path.Replace("{0}", bundle)) is { } defaultPanel)
            Node.Add(defaultPanel);
    }
}
