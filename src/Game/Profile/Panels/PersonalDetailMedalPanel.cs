/*
 * Fills its node with the medal event's own panel on creation, or adds nothing when no bundle name
 * is found.
 */
using Game.Features;

namespace Game.Profile.Panels;

/// <summary>Holds the medals' own panel.</summary>
public sealed class PersonalDetailMedalPanel : Component
{
    protected override void Created()
    {
        if (LiveEvents.Find("Medal")?.GetBundleNameByKey("MedalPersonal") is { } bundle)
            MonoFun.InstantiateBundleByPath(bundle + "/MedalPersonalPanel", bundle, Node);
    }
}
