/*
 * Fills one level's cell with the value of a given perk and the level's icon, and highlights it
 * when it is the player's current level, a lent one included.
 */
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>One level of a <see cref="VipStrip"/>.</summary>
public sealed class HourlyWheelVIPItemUI : Component
{
    public void SetInfos(int level, string perk)
    {
        FindTextAndSetText(Node, "bonus", Utilities.TestPercentString(Perks.Vip(perk, level)));
        FindImageAndSetTexture(Node, "Icon", TypeUtil.VipLevelIconByName(Perks.VipName(level)));
        FindSceneObjectAndSetActive(Node, "HightLight", level == UserProfile.Instance.vipLevel);
    }
}
