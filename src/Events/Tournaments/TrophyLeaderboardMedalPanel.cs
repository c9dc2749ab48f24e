using Game.Resources;

namespace Events.Tournaments;

/// <summary>Holds the machine's medals, which lie over the boards while their tab is open.</summary>
public sealed class TrophyLeaderboardMedalPanel : Component
{
    const string Panel = "MedalSlotPanel";

    /// <summary>False while the player has no medals to see.</summary>
    public bool Load()
    {
        if (LiveEvents.Find("Medal") is not { } medals || !medals.IsGameReady()) return false;
        var bundle = medals.GetBundleNameByKey("MedalSlot");
        if (!AssetBundle.HasTemplate(bundle, $"{bundle}/{Panel}")) return false;
        Node.Add(ResourceManager.LoadFromBundleAndInstantiate($"{bundle}/{Panel}", bundle)!).Stretch();
        return true;
    }
}
