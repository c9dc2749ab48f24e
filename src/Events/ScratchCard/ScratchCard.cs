using System.Collections;
using Engine.Animation;
using Engine.Input;
using Game.Bonuses;
using Game.Slots.Data;

namespace Events.ScratchCard;

/// <summary>
/// A ticket whose prize is drawn when it is made, and lies under foil until a coin has rubbed that off.
/// </summary>
public sealed class ScratchCard : BonusController_Long, IDraggable
{
    public const string Key = "ScratchBonus";

    [Child("Foil")] Node foil = null!;
    [Child("Coin")] Node coin = null!;
    List<Node> _flakes = [];

    /// <summary>Its table in the configuration.</summary>
    public string table = "";

    /// <summary>Lets the player rub it by hand, and is called when half of the foil is off.</summary>
    [KeepOut] public Action? Rubbed;

    /// <summary>Its prize stands above its price, so it has a gold coin in place of the "$".</summary>
    internal bool IsSold { get; set; }

    public static long BaseCoins => UserProfile.Instance.timelyBonus.Times(GiftFactors.LuckyGame);

    bool IDraggable.Draggable => Rubbed != null;

    public void Draw()
    {
        SetData(new RandomStrip<long>(QMConfig.Instant.GetListValue(Key, table) ?? []));
        CreateData();
        var prize = GetTargetWedgeValue() * BaseCoins;
        Node.Write("CoinsText", IsSold ? Utilities.GoldCoins(prize) : "$ " + Utilities.ThousandSeparatorNumber(prize));
        Node.Switch("CoinsText", false);
        _flakes = [.. foil.Children];
    }

    /// <summary>Rubs off what foil is left, and has the prize collected.</summary>
    /// <param name="paras">Go to the server with the prize.</param>
    public void Scratch(Dict paras, Action collected)
    {
        Rubbed = null;
        Run(Rub(paras, collected));
    }

    void IDraggable.OnDrag(Touch touch)
    {
        if (Rubbed == null) return;
        if (_flakes.Find(flake => flake.Contains(touch.Position)) is { } flake) Lift(flake);
        coin.WorldPosition = touch.Position;
        if (_flakes.Count <= foil.Children.Count / 2) Rubbed();
    }

    void IDraggable.OnDragEnd(Touch touch) => coin.ActiveSelf = Rubbed == null && _flakes.Count > 0;

    void Lift(Node flake)
    {
        Node.Switch("CoinsText", true);
        Node.Switch("Hint", false);
        (coin.ActiveSelf, coin.WorldPosition) = (true, flake.WorldPosition);
        _flakes.Remove(flake);
        flake.ScaleTo(new(0), 0.2);
        AudioEntity.Instance.PlayEffect("card");
    }

    IEnumerator Rub(Dict paras, Action collected)
    {
        while (_flakes is [var flake, ..])
        {
            Lift(flake);
            yield return Wait.Seconds(0.12f);
        }
        coin.ActiveSelf = false;
        yield return Wait.Seconds(1);
        DialogManagerInstance.OpenNormalDialog<CollectBonusDialog>(null,
            dialog => dialog.Collect(AddCoinType.ScratchBonus, BaseCoins, GetTargetWedgeValue(), paras, null),
            collected, atOnce: true);
    }
}
