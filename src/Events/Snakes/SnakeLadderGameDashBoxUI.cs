using Engine.Animation;

namespace Events.Snakes;

/// <summary>One of the dash's three boxes, with its coins and the share that it adds.</summary>
public sealed class SnakeLadderGameDashBoxUI : PlayAnimatorMono
{
    double rewardCoins, rewardUpto;

    public void Open(string trigger, double coins, double share)
    {
        (rewardCoins, rewardUpto) = (coins, share);
        Node.Write("Share/Text", "+" + Utilities.TestPercentString(share));
        SetCoinsText(coins);
        PlayAnimation(trigger);
    }

    public void AddCoins() =>
        Tween.Run(0f, 1f, 0.6f, part => SetCoinsText(rewardCoins * (1 + rewardUpto * part)), owner: this);

    void SetCoinsText(double coins) => Node.Write("CoinsText",
        coins > 100_000 ? Utilities.AbbreviateNumber(coins) : Utilities.ThousandSeparatorNumber((long)coins));
}
