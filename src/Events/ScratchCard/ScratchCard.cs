using Engine.Animation;
using Game.Bonuses;
using Game.Slots.Data;

namespace Events.ScratchCard;

/// <summary>A ticket whose prize is drawn when it is made, and lies under foil until a coin has rubbed that off.</summary>
public sealed class ScratchCard : BonusController_Long
{
    public const string Key = "ScratchBonus";

    [Child("Foil")] Node foil = null!;
    [Child("Coin")] Node coin = null!;

    /// <summary>Its table in the configuration.</summary>
    public string table = "";

    /// <summary>In single precision: 50,000 gives 64,999.</summary>
    public static long BaseCoins => (long)(UserProfile.Instance.timelyBonus * 1.3f);

    public void Draw()
    {
        SetData(new RandomStrip<long>(QMConfig.Instant.GetListValue(Key, table) ?? []));
        CreateData();
        Node.Write("CoinsText", "$ " + Utilities.ThousandSeparatorNumber(GetTargetWedgeValue() * BaseCoins));
        Node.Switch("CoinsText", false);
    }

    /// <param name="collected">Called when the prize has been shown and collected.</param>
    public void Scratch(Action collected) => Run(Rub(collected));

    System.Collections.IEnumerator Rub(Action collected)
    {
        Node.Switch("CoinsText", true);
        Node.Switch("Hint", false);
        coin.ActiveSelf = true;
        foreach (var flake in foil.Children.ToArray())
        {
            coin.WorldPosition = flake.WorldPosition;
            flake.ScaleTo(new(0), 0.2);
            AudioEntity.Instance.PlayEffect("card");
            yield return Wait.Seconds(0.12f);
        }
        coin.ActiveSelf = false;
        yield return Wait.Seconds(1);
        DialogManagerInstance.OpenNormalDialog<CollectBonusDialog>(null,
            dialog => dialog.Collect(AddCoinType.ScratchBonus, BaseCoins, GetTargetWedgeValue(), [], null),
            collected, atOnce: true);
    }
}
