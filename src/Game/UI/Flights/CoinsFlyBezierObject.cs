using Engine.Animation;

namespace Game.UI.Flights;

/// <summary>
/// A coin on its way to the balance. The first one to land sets the number rolling, each makes the counter jump, and
/// the counter lies above the dialogs from the first landing until shortly after the last.
/// </summary>
public class CoinsFlyBezierObject : BezierObject
{
    public const string BalanceCoinsOpen = "BalanceCoinsOpen", BalanceCoinsClose = "BalanceCoinsClose";

    /// <summary>Seconds between two departures, and the most from the first to the last of many.</summary>
    const float Gap = 0.035f, Longest = 1.1f;

    /// <summary>Part of its size with which it lands.</summary>
    const float Landing = 0.625f;

    /// <summary>How much larger it starts than it lands, against the usual.</summary>
    public float scale = 1;

    float BetweenTwo => Math.Min(Gap, Longest / totalCount);

    protected virtual (string Open, string Landed, string Close) Messages =>
        (BalanceCoinsOpen, BalancePanel.ShowCoinLightMsg, BalanceCoinsClose);

    protected virtual void ShowBalance() => UserProfile.Instance.JustSendMessage();

    protected override void Created()
    {
        ease = ActionCurve.EaseInQuad;
        Show(false);
        MOnAnimationFlyStart.Add(_ =>
        {
            Show(true);
            // Three ways of turning, so that the stream looks loose.
            Get<Animator>()?.Trigger("in" + (1 + Stage.Random.Next(3)));
        });
    }

    public override void InitData(int index, int totalCount)
    {
        base.InitData(index, totalCount);
        delayTime = index * BetweenTwo;
        if (IsLastFly()) FlyAnimation.Note(delayTime + timeDuration);
    }

    public override void UpdateAnimation(float way)
    {
        Node.Scale = new(Landing + (1 - Landing) * scale * (1 - way));
        base.UpdateAnimation(way);
    }

    protected override void OnLanded()
    {
        var (bus, (open, landed, close)) = (Stage.Bus, Messages);
        if (index == 0)
        {
            bus.Send(open);
            FlyAnimation.CountWhileLanding((totalCount - 1) * BetweenTwo, ShowBalance);
        }
        bus.Send(landed);
        if (IsLastFly()) Later.After(1.5, () => bus.Send(close));
        Node.Destroy();
    }

    void Show(bool on) => Node.GetOrAdd<Engine.Graphics.Group>().Alpha = on ? 1 : 0;
}
