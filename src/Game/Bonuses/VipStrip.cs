using Game.Actions.Activities;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>All VIP levels with what each adds to a bonus; the player's own is lit.</summary>
public sealed class VipStrip : Component
{
    /// <summary>The entry of the player's level.</summary>
    public Node? Own { get; private set; }

    public void Show(string perk)
    {
        FindSceneObjectAndSetActive(Node, "VIPBooster", ActivityDataManager.Instance.GetCheckLevel("VIPBooster"));
        for (var level = 0; level < Perks.VipLevels.Count; level++)
        {
            var item = Node.Find("Levels")!.Add(Templates.Load(nameof(HourlyWheelVIPItemUI))!);
            item.Name = $"VipItem{level + 1}";
            item.Get<HourlyWheelVIPItemUI>()!.SetInfos(level, perk);
            if (level == UserProfile.Instance.vipLevel) Own = item;
        }
    }
}
