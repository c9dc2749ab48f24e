using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Wheels;

/// <summary>Writes the best share that the double lucky wheel adds to the shop's largest package.</summary>
public sealed class DoubleLuckyWheelText : Component
{
    /// <summary>The percentage stands at {0}.</summary>
    public string format = "{0}";

    protected override void Created()
    {
        var first = QMConfig.Instant.GetListValue("Payment", "ShopPidData")?.FirstOrDefault() as Dict;
        var item = PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(first, "Sku"))
            ?.GetRewardItemByType("DoubleLuckyWheel");
        if (item == null) return;
        FindTextAndSetText(Node, "", format.Replace("{0}",
            Utilities.ToPercentNumber(DictionaryUtil.GetFloatValue(item, 0, "ExtraData", "Multipler"))));
    }
}
