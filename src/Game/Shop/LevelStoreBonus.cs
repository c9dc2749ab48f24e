namespace Game.Shop;

/// <summary>How the player's level raises the shop's coins, and the next level that raises them further.</summary>
public sealed class LevelStoreBonus : Component
{
    protected override void Created()
    {
        var data = GroupConfig.levelData;
        Show("LevelItem", UserProfile.Instance.lv, data.shopfactor);
        Show("NextLevelItem", data.nextLv, data.nextShopfactor);
        MonoFun.FindSceneObjectAndSetActive(Node, "NotNext", data.nextLv == 0);
        MonoFun.FindSceneObjectAndSetActive(Node, "NextLevelItem", data.nextLv != 0);
    }

    void Show(string item, long level, long factor)
    {
        MonoFun.FindTextAndSetText(Node, item + "/Name", FormattableString.Invariant($"LEVEL {level}"));
        MonoFun.FindTextAndSetText(Node, item + "/Text", Utilities.TestPercentString(factor));
    }
}
